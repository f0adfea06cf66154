// Specifications follow their combining shape to a new version.
#include "ZOREFmUpgradeMngtFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREFmUpgradeMngtFuncSpec
    : public ZORExtension<ZOREFmUpgradeMngtFuncSpec, ZOREFmUpgradeMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIFmUpgradeMngt::MetaObject,
      {"FunctionalSpecification", "FunctionalSpecificationQORGeom", "ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtFuncSpec)
