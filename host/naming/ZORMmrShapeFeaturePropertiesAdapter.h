// Host base of ZORIShapeFeatureProperties with neutral answers: no axis, no sketches, not to be patterned.
#pragma once

#include "ZORIShapeFeatureProperties.h"
#include "ZORISpecObject.h"

class ZORMmrShapeFeaturePropertiesAdapter : public ZORIShapeFeatureProperties {
 public:
  int IsAContextualFeature() const override { return 0; }
  int IsAFreeFormFeature() const override { return 0; }
  int CanBePatterned() const override { return 0; }
  ZORUnicodeString GetPolarity() override { return "None"; }
  ZORListValZORISpecObject_var GiveMeYourFavoriteSketches() override {
    return ZORListValZORISpecObject_var();
  }
  ZORListValZORISpecObject_var GiveMeYourBRepSpecifications() override {
    return ZORListValZORISpecObject_var();
  }
  int HasAnAxis(ZORBaseUnknown_var) const override { return 0; }
  int HasAnAxis() const override { return 0; }
  // The XY plane through the origin.
  ZORMathPlane GetBoundingPlane(ZORUnicodeString&) override { return {}; }
};
