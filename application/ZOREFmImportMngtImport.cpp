// Imports keep no data of this application, whatever they were made from.
#include "TrevalonCFSServices.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportMngtImport : public ZORExtension<ZOREFmImportMngtImport, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};

  // Whatever version an import was made for, it can follow its source to any other one.
  HRESULT GetCompatibleCFSVersion(int, int& minimum, int& maximum) const override {
    ZORUnicodeString catalog;
    minimum = 1;
    return TrevalonCFSServices::GetBestSoFarCFSInfos(GetCFSType(nullptr), catalog, maximum);
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtImport)
