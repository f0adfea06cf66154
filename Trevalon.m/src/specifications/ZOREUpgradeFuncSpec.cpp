// The designer upgrades a specification.
#include "ZOREUpgradeFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREUpgradeFuncSpec : public ZORExtension<ZOREUpgradeFuncSpec, ZOREUpgradeFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIUpgrade, ZOREUpgradeFuncSpec)
