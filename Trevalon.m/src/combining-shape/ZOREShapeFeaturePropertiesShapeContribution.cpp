// Commands of the host ask any shape feature for its properties. Contributions to solids give neutral
// answers.
#include "ZORExtension.h"
#include "ZORMmrShapeFeaturePropertiesAdapter.h"

class ZOREShapeFeaturePropertiesShapeContribution
    : public ZORExtension<ZOREShapeFeaturePropertiesShapeContribution, ZORMmrShapeFeaturePropertiesAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIShapeFeatureProperties::MetaObject, {"ShapeContribution"}};
};
ZOR_REGISTER_BOA(ZORIShapeFeatureProperties, ZOREShapeFeaturePropertiesShapeContribution)
