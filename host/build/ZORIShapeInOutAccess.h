// Tells which body a shape feature or contribution starts from, and which feature receives the body that it
// makes. The shape itself may hold another body, as a contribution holds what its specification gives.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute;

class ZORIShapeInOutAccess : public ZORInterface<ZORIShapeInOutAccess> {
 public:
  // The feature whose result this shape starts from; success with null when there is none.
  virtual HRESULT GetResultIn(ZORISpecObject*& result) = 0;
  // The feature that receives the result of this shape: the shape itself when no other feature does.
  virtual HRESULT GetResultOut(ZORISpecObject*& result) = 0;
  virtual HRESULT GetResultOutAttribute(ZORISpecAttribute*& attribute) = 0;
};
using ZORIShapeInOutAccess_var = ZORHandle<ZORIShapeInOutAccess>;
