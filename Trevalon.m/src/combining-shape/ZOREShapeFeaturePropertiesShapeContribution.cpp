// Shape contributions give neutral answers to what commands may ask a shape feature.
#include "ZORExtension.h"
#include "ZORMmrShapeFeaturePropertiesAdapter.h"

class ZOREShapeFeaturePropertiesShapeContribution
    : public ZORExtension<ZOREShapeFeaturePropertiesShapeContribution, ZORMmrShapeFeaturePropertiesAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIShapeFeatureProperties::MetaObject, {"ShapeContribution"}};
};
ZOR_REGISTER_BOA(ZORIShapeFeatureProperties, ZOREShapeFeaturePropertiesShapeContribution)
