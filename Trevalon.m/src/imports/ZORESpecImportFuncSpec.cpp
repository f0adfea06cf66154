// The host's import command takes functional specifications.
#include "ZORESpecImportFuncBodyAdpt.h"
#include "ZORExtension.h"

class ZORESpecImportFuncSpec : public ZORExtension<ZORESpecImportFuncSpec, ZORESpecImportFuncBodyAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecImport::MetaObject, {"FunctionalSpecification"}};
};

ZOR_REGISTER_BOA(ZORISpecImport, ZORESpecImportFuncSpec)
