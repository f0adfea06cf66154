// The host's import command takes functional specifications, as far as their application lets them go: see
// the precondition.
#include "ZORESpecImportFuncBodyAdpt.h"
#include "ZORExtension.h"

class ZORESpecImportFuncSpec : public ZORExtension<ZORESpecImportFuncSpec, ZORESpecImportFuncBodyAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecImport::MetaObject, {"FunctionalSpecification"}};
};

ZOR_REGISTER_BOA(ZORISpecImport, ZORESpecImportFuncSpec)
