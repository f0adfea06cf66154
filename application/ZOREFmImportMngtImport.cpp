// Imports keep no data of this application, whatever they were made from.
#include "ZOREFmImportMngtAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportMngtImport : public ZORExtension<ZOREFmImportMngtImport, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtImport)
