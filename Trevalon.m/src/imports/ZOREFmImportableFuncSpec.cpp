// By default, functional specifications may be imported.
#include "ZOREFmImportableAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportableFuncSpec : public ZORExtension<ZOREFmImportableFuncSpec, ZOREFmImportableAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportable::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIFmImportable, ZOREFmImportableFuncSpec)
