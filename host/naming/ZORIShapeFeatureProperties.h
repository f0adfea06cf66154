// What commands may ask a shape feature. This host has no such commands, so neutral answers suffice.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMathPlane.h"

class ZORIShapeFeatureProperties : public ZORInterface<ZORIShapeFeatureProperties> {
 public:
  virtual int IsAContextualFeature() const = 0;
  virtual int IsAFreeFormFeature() const = 0;
  virtual int CanBePatterned() const = 0;
  virtual ZORUnicodeString GetPolarity() = 0;
  virtual ZORListValZORISpecObject_var GiveMeYourFavoriteSketches() = 0;
  virtual ZORListValZORISpecObject_var GiveMeYourBRepSpecifications() = 0;
  virtual int HasAnAxis(ZORBaseUnknown_var element) const = 0;
  virtual int HasAnAxis() const = 0;
  virtual ZORMathPlane GetBoundingPlane(ZORUnicodeString& text) = 0;
};
using ZORIShapeFeatureProperties_var = ZORHandle<ZORIShapeFeatureProperties>;
