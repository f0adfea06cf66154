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
HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown*, ZORBoolean, ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
ZORBoolean TrevalonImportServices::WithoutDirectFRTC(ZORBaseUnknown*) { return FALSE; }
ZORBoolean TrevalonImportServices::WithInternalCFE(ZORBaseUnknown*) { return FALSE; }
HRESULT TrevalonImportServices::GetImportType(ZORBaseUnknown*, ZORFmImportType&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::ActivateStatus(ZORBaseUnknown*, int&) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::GetAllInternalImportFeatures(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsValidCFSVersion(ZORBaseUnknown*, ZORISpecObject**, ZORICFS**, ZORICFS**, ZORBoolean&,
                                                  ZORBoolean&, ZORFmImportUpgrade&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SetImportModifLevel(ZORBaseUnknown*, ZORSoftwareConfiguration*, ZORBoolean,
                                                    const short*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetSourceElemInPath(const ZORFmIsSelectionImportContext&, ZORBaseUnknown**,
                                                    ZORFmImportType&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetSourceAndTargetCFS(ZORBaseUnknown*, ZORBaseUnknown*, unsigned char,
                                                      ZORISpecObject**, ZORICFS**, ZORICFS**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SetImportInfos(ZORBaseUnknown*, ZORFmIsSelectionImportContext&, ZORBaseUnknown*,
                                               ZORBaseUnknown*, ZORBaseUnknown*, const ZORFmIsSourceStatus&) {
  return E_NOTIMPL;
}
