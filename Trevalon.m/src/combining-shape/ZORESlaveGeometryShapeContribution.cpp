// Contributions to solids count as features of their own, not as mere results of their specifications.
#include "ZORExtension.h"
#include "ZORISlaveGeometry.h"
#include "ZORISpecObject.h"

class ZORESlaveGeometryShapeContribution
    : public ZORExtension<ZORESlaveGeometryShapeContribution, ZORISlaveGeometry> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISlaveGeometry::MetaObject, {"ShapeContribution"}};

  int IsSlave() const override { return 0; }
  ZORISpecObject_var IsSlaveTo() const override { return {}; }
};
ZOR_REGISTER_BOA(ZORISlaveGeometry, ZORESlaveGeometryShapeContribution)
