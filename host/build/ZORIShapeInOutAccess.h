// Tells which body a shape feature or contribution starts from, and which feature receives the body that it
// makes. When that is another feature, the body isn't the shape's own result.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute;

class ZORIShapeInOutAccess : public ZORInterface<ZORIShapeInOutAccess> {
 public:
  // The feature with the result of the shape before this one; success with null for the first of a chain.
  virtual HRESULT GetResultIn(ZORISpecObject*& result) = 0;
  // Feature that receives the result; the feature itself when it has no separate one.
  virtual HRESULT GetResultOut(ZORISpecObject*& result) = 0;
  virtual HRESULT GetResultOutAttribute(ZORISpecAttribute*& attribute) = 0;
};
using ZORIShapeInOutAccess_var = ZORHandle<ZORIShapeInOutAccess>;
