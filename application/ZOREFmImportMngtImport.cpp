// Imports keep no data of this application, whatever they were made from.
#include "TrevalonCFSServices.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportMngtImport : public ZORExtension<ZOREFmImportMngtImport, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};

  // Chamfers cut edges of what stands in the body: where there may be some, the import puts everything there itself.
  HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration*, ZORFmImportType type,
                                     ZORBoolean& force) const override {
    force = FALSE;
    ZORUnicodeString shape;
    TrevalonCFSServices::GetCFSType(GetImpl(), shape);
    return shape == "DressedPrtCFS" && type == ZORFmImportType_FunctionalBody ? S_OK : E_NOTIMPL;
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtImport)
