// Names one attribute. A key matches by its name, whatever feature or type it was made for, and may be kept
// for the whole process: it holds the feature that handed it out weakly. Keys of equal name are equal.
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
  // The present quality on the feature that handed the key out; without one the declared quality.
  virtual ZORAttrInOut GetQuality() const = 0;
  virtual HRESULT GetOwner(ZORISpecObject*& owner) = 0;
};

using ZORISpecAttrKey_var = ZORHandle<ZORISpecAttrKey>;
