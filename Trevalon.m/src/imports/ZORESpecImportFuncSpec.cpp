// Lets an import command take functional specifications. The precondition of this class asks the
// application whether a specification may be imported.
#include "ZORESpecImportFuncBodyAdpt.h"
#include "ZORExtension.h"

class ZORESpecImportFuncSpec : public ZORExtension<ZORESpecImportFuncSpec, ZORESpecImportFuncBodyAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecImport::MetaObject, {"FunctionalSpecification"}};
};

ZOR_REGISTER_BOA(ZORISpecImport, ZORESpecImportFuncSpec)
