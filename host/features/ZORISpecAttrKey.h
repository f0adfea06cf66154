// A key finds an attribute by its name. It works on any feature, whatever feature or type it was made for. It
// may be kept for the whole process, as it doesn't keep the feature alive that gave it. Keys from
// ZORISpecAttrAccess are equal when they have the same name.
#pragma once

#include "TCKind.h"
#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttrKey : public ZORInterface<ZORISpecAttrKey> {
 public:
  virtual ZORUnicodeString GetName() const = 0;
  virtual TCKind GetType() const = 0;
  virtual TCKind GetListType() const = 0;
  // The quality on the feature that gave the key. Without such a feature, the declared quality.
  virtual ZORAttrInOut GetQuality() const = 0;
  virtual HRESULT GetOwner(ZORISpecObject*& owner) = 0;
};

using ZORISpecAttrKey_var = ZORHandle<ZORISpecAttrKey>;
