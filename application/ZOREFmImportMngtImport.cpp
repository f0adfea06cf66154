// Imports keep no data of this application, whatever they were made from.
#include "TrevalonCFSServices.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportMngtImport : public ZORExtension<ZOREFmImportMngtImport, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};

  using ZOREFmImportMngtAdpt::GetCFSType;

  // Chamfers cut edges of what stands directly in the body. So where there may be chamfers, an imported body
  // contributes directly, without combining-shape elements of its own.
  HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration*, ZORFmImportType type,
                                     ZORBoolean& force) const override {
    force = FALSE;
    ZORUnicodeString shape, catalog;
    int newest = -1;
    ZORListValZORUnicodeString dressups;
    TrevalonCFSServices::GetCFSType(GetImpl(), shape);
    TrevalonCFSServices::GetBestSoFarCFSInfos(shape, catalog, newest);
    TrevalonCFSServices::GetCFSOperandsName(shape, newest, "", ZORICFSInfos::FM_CFSOperandsContext_Dressup,
                                            dressups);
    // After E_NOTIMPL the library chooses.
    return dressups.Size() && type == ZORFmImportType_FunctionalBody ? S_OK : E_NOTIMPL;
  }

  // Whatever version an import was made for, it can follow its source to any other one.
  HRESULT GetCompatibleCFSVersion(int, int& minimum, int& maximum) const override {
    ZORUnicodeString catalog, shape;
    minimum = 1;
    return Failed(GetCFSType(shape)) ? E_NOTIMPL
                                     : TrevalonCFSServices::GetBestSoFarCFSInfos(shape, catalog, maximum);
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtImport)
