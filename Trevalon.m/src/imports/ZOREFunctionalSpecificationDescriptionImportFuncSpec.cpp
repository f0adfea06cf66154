// Describes an import to the library: its operands, and the results to connect that it has for them.
#include "ImportDescription.h"
#include "TrevalonCFSServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "ZORIFmImportMngt.h"

class ZOREFunctionalSpecificationDescriptionImportFuncSpec
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionImportFuncSpec, ImportDescription> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    if (HasNoOwnResults()) return S_FALSE;
    const int sizeBefore = operands.Size();
    const HRESULT code = ImportDescription::GetOperandsToConnect(operands);
    // S_FALSE: the import has no result for any operand.
    return Succeeded(code) && operands.Size() == sizeBefore ? S_FALSE : code;
  }

 protected:
  ZORBaseUnknown_var GetKeeper() const override { return GetImpl(); }
  bool HasNoOwnResults() const override { return TrevalonImportServices::WithoutDirectFRTC(GetImpl()); }

  HRESULT ReadOldResults(StoredResults& results) override {
    ZORListValZORUnicodeString all, toImport;
    const HRESULT code = GetOperandsForImport(all, toImport);
    return Failed(code) ? code
                        : TrevalonImportOldServices::ReadFRTCAttributesFuncSpecImport1(
                              GetImpl(), all, toImport, results.keys, results.operands, results.frtcs);
  }
  HRESULT FindOldResult(const ZORUnicodeString& operand, ZORISpecAttrKey** key,
                        ZORISpecObject** frtc) override {
    ZORListValZORUnicodeString all, toImport;
    const HRESULT code = GetOperandsForImport(all, toImport);
    return Failed(code) ? code
                        : TrevalonImportOldServices::RetrieveFRTCAttributeFuncSpecImport1(
                              GetImpl(), operand, all, toImport, key, frtc);
  }

 private:
  // Lists all operands, and those to import, as the type of the combining shape tells them. When the type
  // can't tell them, the combining shape of the functional body and the application are asked.
  HRESULT GetOperandsForImport(ZORListValZORUnicodeString& all, ZORListValZORUnicodeString& toImport) {
    ZORUnicodeString type;
    ZORRawCollint flags;
    HRESULT code = E_FAIL;
    if (Succeeded(GetCFSType(type))) {
      code = TrevalonCFSServices::GetCFSOperandsNameForImport(type, GetVersion(), GetInformationKey(), all,
                                                              toImport);
    }
    if (Succeeded(code))
      code = TrevalonImportServices::GetListGeometryToImportFlag(GetImpl(), all, toImport, flags);
    if (Succeeded(code)) return code;

    all.RemoveAll();
    toImport.RemoveAll();
    const ZORICFS_var cfs = GetBodyCFS();
    if (!cfs || Failed(GetCFSListOperands(all))) return code;
    const ZORIFmImportMngt_var application(GetImpl());
    if (application) return application->ListOperandsToImport(cfs, toImport, flags);
    toImport.Append(all);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionImportFuncSpec)
