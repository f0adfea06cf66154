// Operations that others already call, but that are built right now.
#include "TrevalonImportServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportServices::CreateFunctionalImport(ZORFmIsSelectionImportContext&, ZORISpecObject** body,
                                                       ZORISpecObject** import) {
  *body = *import = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ManageCreationImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsSelectionImportContext&, ZORFmIsImportData&,
                                                     ZORFmIsTransformationsData&, ZORBoolean, unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ManageCreationImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsImportData&, ZORFmIsTransformationsData&,
                                                     unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::PrepareFunctionalBody(ZORBaseUnknown*, ZORICFS*, ZORICFS*, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::PrepareFunctionalBody(ZORBaseUnknown*, ZORFmIsImportData&, ZORBoolean) {
  return E_NOTIMPL;
}
ZORBoolean TrevalonImportServices::AuthorizeInitEmptyCFS(ZORBaseUnknown*) { return FALSE; }
HRESULT TrevalonImportServices::ManageAlgorithmConfigurationIfNecessary(ZORBaseUnknown*,
                                                                        ZORSoftwareConfiguration*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess*, ZORBaseUnknown*,
                                                 ZORISpecObject** imported) {
  *imported = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::CreateAllImportFRTC(ZORBaseUnknown*, ZORBaseUnknown*,
                                                    ZORSoftwareConfiguration*, ZORFmIsImportData&,
                                                    ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetElemToImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                ZORFmIsImportData&, ZORListValZORISpecObject_var&,
                                                ZORListValZORUnicodeString&, ZORRawCollint&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetListGeometryToImportFlag(ZORBaseUnknown*,
                                                            const ZORListValZORUnicodeString&,
                                                            ZORListValZORUnicodeString&, ZORRawCollint&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::InitFRTCAttributesFuncSpecImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                 ZORBaseUnknown*, ZORBaseUnknown*,
                                                                 const ZORListValZORISpecObject_var&,
                                                                 const ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}
