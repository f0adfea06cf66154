// More of what commands may ask a shape feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMathPlane.h"

class ZORIShapeFeaturePropertiesPro : public ZORInterface<ZORIShapeFeaturePropertiesPro> {
 public:
  virtual int HasAnAxis(ZORBaseUnknown_var element) = 0;
  virtual int HasAnAxis() = 0;
  virtual ZORMathPlane GetBoundingPlane(ZORUnicodeString& text) = 0;
};
using ZORIShapeFeaturePropertiesPro_var = ZORHandle<ZORIShapeFeaturePropertiesPro>;
