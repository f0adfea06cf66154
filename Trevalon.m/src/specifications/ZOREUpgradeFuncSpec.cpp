// Upgrades a specification when the designer asks for it.
#include "ZOREUpgradeFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREUpgradeFuncSpec : public ZORExtension<ZOREUpgradeFuncSpec, ZOREUpgradeFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIUpgrade, ZOREUpgradeFuncSpec)
