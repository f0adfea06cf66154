// Shape contributions answer that they have no axis, and give the XY plane as their bounding plane.
#include "ZORExtension.h"
#include "ZORIShapeFeaturePropertiesPro.h"

class ZOREShapeFeaturePropertiesProShapeContribution
    : public ZORExtension<ZOREShapeFeaturePropertiesProShapeContribution, ZORIShapeFeaturePropertiesPro> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIShapeFeaturePropertiesPro::MetaObject, {"ShapeContribution"}};

  int HasAnAxis(ZORBaseUnknown_var) override { return 0; }
  int HasAnAxis() override { return 0; }
  ZORMathPlane GetBoundingPlane(ZORUnicodeString&) override { return {}; }
};
ZOR_REGISTER_BOA(ZORIShapeFeaturePropertiesPro, ZOREShapeFeaturePropertiesProShapeContribution)
