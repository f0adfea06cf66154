// Decides how an imported body contributes, and which versions of its source an import can follow.
#include "TrevalonCFSServices.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZORExtension.h"

class ZOREFmImportMngtImport : public ZORExtension<ZOREFmImportMngtImport, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};

  using ZOREFmImportMngtAdpt::GetCFSType;

  // Chamfers cut edges of what stands directly in the body. So the import of a body that may have chamfers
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
    // S_OK: the import gets no elements of its own. E_NOTIMPL: the library decides whether it gets any.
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
