// Operations that others already call, but that are built right now.
#include "TrevalonImportServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown*, const IID&, ZORBoolean, ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
ZORBoolean TrevalonImportServices::WithElementaryImport(ZORBaseUnknown*) { return FALSE; }
HRESULT TrevalonImportServices::GetListOfAllElementaryImportAndDressupEFSImport(
    ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetShapeAttributQuality(ZORBaseUnknown*, ZORAttrInOut&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::GetInputLinkMode(ZORBaseUnknown*, ZORFmInputLinkMode&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::IsInputLinkMode(ZORBaseUnknown*, const ZORFmInputLinkMode&,
                                                ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetAssociatedMask(ZORBaseUnknown*, ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::GetPathAndPublication(ZORBaseUnknown*, ZORListValZORUnicodeString&,
                                                      ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetPublicationName(ZORBaseUnknown*, const ZORFmPublicationNameMode&,
                                                   ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsAssociatedWithPublication(ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::BreakLinkIfNecessaryForRemove(ZORBaseUnknown*, ZORBaseUnknown*, int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsPossibleFunctionalImport(ZORFmIsSelectionImportContext&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::FunctionalImportAuthorizedByAppli(ZORBaseUnknown*, ZORBoolean& authorized,
                                                                  ZORError** error) {
  authorized = FALSE;
  if (error) *error = nullptr;
  return S_OK;
}
HRESULT TrevalonImportServices::ImportFuncSetAuthorized(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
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
int TrevalonImportServices::GetFMActionContext(const ZORFmIsSelectionImportContext&) { return 0; }
HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess*, ZORBaseUnknown*,
                                                 ZORISpecObject** imported) {
  *imported = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SetImportDataInCache(ZORBaseUnknown*, const ZORFmIsImportData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetImportDataInCache(ZORBaseUnknown*, ZORFmIsImportData*&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ResetImportDataInCache(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::SetInfosForImportMngt(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                      ZORFmIsImportData*&, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SetInfosCFSMngtFromSource(ZORBaseUnknown*, ZORFmIsSelectionImportContext&,
                                                          ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetSourceImportType(ZORBaseUnknown*, ZORFmImportType&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::GetSourceStatus(ZORBaseUnknown*, ZORFmIsSourceStatus&,
                                                ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsSourceModified(ZORBaseUnknown*, ZORBoolean&,
                                                 ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::RetrieveSourceElem(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                   ZORBaseUnknown*, ZORBaseUnknown** source,
                                                   ZORBoolean& noCFS, ZORBaseUnknown** visible) {
  *source = nullptr;
  noCFS = FALSE;
  if (visible) *visible = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::RetrieveTargetElem(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                   ZORBaseUnknown*, ZORBaseUnknown** target) {
  *target = nullptr;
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
HRESULT TrevalonImportServices::GetSoftVersion(ZORBaseUnknown*, short& level) {
  level = 0;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetSoftVersion(ZORBaseUnknown*, ZORSoftwareConfiguration*, short&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ForceImportModifLevel(ZORSoftwareConfiguration*, short) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::RattrapImportModifLevel(ZORBaseUnknown*, ZORSoftwareConfiguration*, int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsCompatibleCFSVersion(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
