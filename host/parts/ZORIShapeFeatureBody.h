// A shape feature in the chain of its body. The first shape has no previous one, the last has no next one.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIShapeFeatureBody : public ZORInterface<ZORIShapeFeatureBody> {
 public:
  virtual ZORHandle<ZORIShapeFeatureBody> GetPreviousShape() = 0;
  virtual ZORHandle<ZORIShapeFeatureBody> GetNextShape() = 0;
  // Gives the feature that holds the result of the shape.
  virtual HRESULT GetResultOut(ZORISpecObject*& result) = 0;
};
using ZORIShapeFeatureBody_var = ZORHandle<ZORIShapeFeatureBody>;
