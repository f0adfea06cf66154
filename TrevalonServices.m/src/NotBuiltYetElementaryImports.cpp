// Operations that others already call, but that are built right now.
#include "TrevalonElementaryImportServices.h"
#include "ZORFmIsImportData.h"
#include "ZORISpecObject.h"

HRESULT TrevalonElementaryImportServices::CreateElementaryImportFeatureIfNecessary(ZORBaseUnknown*,
                                                                                   ZORSoftwareConfiguration*,
                                                                                   ZORFmIsImportData& data) {
  return data.withElementaryImport ? E_NOTIMPL : S_FALSE;
}
HRESULT TrevalonElementaryImportServices::CreateAllElementaryImportFRTC(ZORBaseUnknown*,
                                                                        ZORSoftwareConfiguration*,
                                                                        ZORFmIsImportData&,
                                                                        ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::GetNbElementaryImport(const ZORFmIsImportData&, int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::SynchronizeAllElementaryImportFRTC(ZORBaseUnknown*,
                                                                             ZORSoftwareConfiguration*,
                                                                             ZORFmIsImportData&,
                                                                             ZORFmIsTransformationsData&,
                                                                             unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::IsSynchronizedElementaryImportUpdateStamp(ZORBaseUnknown*,
                                                                                    ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::GetSourceFuncElementOfElementaryImport(ZORBaseUnknown*,
                                                                                 ZORBaseUnknown*,
                                                                                 ZORBaseUnknown*,
                                                                                 ZORBaseUnknown**) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::GetListOfElementaryImportAndAssociatedSource(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORListValZORBaseUnknown_var&, ZORListValZORBaseUnknown_var&,
    const ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::IsElementaryImportUpgradable(
    ZORBaseUnknown*, ZORBoolean&, ZORBoolean&, ZORBoolean, ZORISpecObject**, ZORICFS**, ZORICFS**,
    ZORListValZORUnicodeString**, ZORListValZORUnicodeString**, ZORListValZORUnicodeString**) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::UpgradeElementaryImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*,
                                                                  ZORICFS*, const ZORListValZORUnicodeString*,
                                                                  const ZORListValZORUnicodeString*,
                                                                  ZORListValZORUnicodeString*, ZORBoolean&) {
  return E_NOTIMPL;
}
