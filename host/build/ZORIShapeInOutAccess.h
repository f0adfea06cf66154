// Answered by shape features and contributions: the body that one starts from, and the one that it makes.
// The scope of a separate result out is not the feature's own.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute;

class ZORIShapeInOutAccess : public ZORInterface<ZORIShapeInOutAccess> {
 public:
  // Result out of the shape before this one; success with null for the first of a chain.
  virtual HRESULT GetResultIn(ZORISpecObject*& result) = 0;
  // Feature that receives the result; the feature itself when it has no separate one.
  virtual HRESULT GetResultOut(ZORISpecObject*& result) = 0;
  virtual HRESULT GetResultOutAttribute(ZORISpecAttribute*& attribute) = 0;
};
using ZORIShapeInOutAccess_var = ZORHandle<ZORIShapeInOutAccess>;
