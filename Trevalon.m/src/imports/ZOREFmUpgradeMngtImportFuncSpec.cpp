// Imports follow the combining shape of their source to a new version.
#include "ZOREFmUpgradeMngtImportFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREFmUpgradeMngtImportFuncSpec
    : public ZORExtension<ZOREFmUpgradeMngtImportFuncSpec, ZOREFmUpgradeMngtImportFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUpgradeMngt::MetaObject, {"ImportFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtImportFuncSpec)
