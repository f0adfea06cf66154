// Operations that others already call, but that aren't built yet: they say so, and find nothing. Whoever
// builds one takes it out here.

#include "TrevalonBRepServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORISpecObject.h"

ZORBoolean TrevalonImportInterfaceServices::IsImportIGFF(ZORBaseUnknown*) { return FALSE; }

HRESULT TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProduct(ZORBaseUnknown*,
                                                                           ZORISpecObject_var& source) {
  source = nullptr;
  return E_NOTIMPL;
}

HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown*, const IID&, ZORBoolean, ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsInputLinkMode(ZORBaseUnknown*, const ZORFmInputLinkMode&,
                                                ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::FunctionalImportAuthorizedByAppli(ZORBaseUnknown*, ZORBoolean& authorized,
                                                                  ZORError** error) {
  authorized = FALSE;
  if (error) *error = nullptr;
  return S_OK;
}

HRESULT TrevalonImportServices::GetSoftVersion(ZORBaseUnknown*, short& level) {
  level = 0;
  return E_NOTIMPL;
}

ZORBoolean TrevalonImportServices::WithElementaryImport(ZORBaseUnknown*) { return FALSE; }
HRESULT TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORIElementaryFunctionalSpecification** elementary) {
  *elementary = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsImportedOperand(ZORBaseUnknown*, const ZORUnicodeString&,
                                                  ZORBoolean& imported) {
  imported = FALSE;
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
HRESULT TrevalonImportServices::IsSynchronizedFRTCResultInfos(ZORBaseUnknown*, ZORBaseUnknown*,
                                                              ZORBaseUnknown*, ZORBaseUnknown*,
                                                              const ZORUnicodeString&,
                                                              ZORBoolean& synchronized) {
  synchronized = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::InitFRTCAttributesFuncSpecImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                 ZORBaseUnknown*, ZORBaseUnknown*,
                                                                 const ZORListValZORISpecObject_var&,
                                                                 const ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsSynchronizedImportUpdateStamp(ZORBaseUnknown*, ZORBaseUnknown*,
                                                             ZORBoolean& synchronized) {
  synchronized = FALSE;
  return E_NOTIMPL;
}

HRESULT TrevalonMMLServices::GetAttrKeyForInput(ZORBaseUnknown*, ZORBoolean, ZORISpecAttrAccess** access,
                                                ZORISpecAttrKey** key) {
  *access = nullptr;
  *key = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsMMLInputLinkAttribute(ZORBaseUnknown*, const ZORUnicodeString&,
                                                     ZORBoolean& answer, const ZORFmInputLinkMode&) {
  answer = FALSE;
  return S_OK;
}
ZORBoolean TrevalonMMLServices::HasInput(ZORBaseUnknown*) { return FALSE; }
ZORBoolean TrevalonMMLServices::HasMML(ZORBaseUnknown*) { return FALSE; }

HRESULT TrevalonMMLServices::HasNoMMLCycle(ZORBaseUnknown*, ZORBaseUnknown*, unsigned int,
                                           ZORBoolean& noCycle) {
  noCycle = FALSE;
  return E_NOTIMPL;
}

HRESULT TrevalonImportServices::GetLinkedFuncElem(ZORBaseUnknown*, ZORBaseUnknown** source,
                                                  ZORFmImportType& type, ZORBoolean& unresolved,
                                                  ZORBaseUnknown** product) {
  *source = nullptr;
  type = ZORFmImportType_Unknown;
  unresolved = FALSE;
  if (product) *product = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::RetrieveTargetElem(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                   ZORBaseUnknown*, ZORBaseUnknown** target) {
  *target = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                ZORListValZORBaseUnknown_var&,
                                                                ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetTargetInputContext(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                      ZORBaseUnknown*, const ZORUnicodeString&,
                                                      ZORBaseUnknown** attribute, ZORISpecObject** feature) {
  *attribute = nullptr;
  *feature = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORIElementaryFunctionalSpecification** copy) {
  *copy = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess*, ZORBaseUnknown*,
                                                 ZORISpecObject** imported) {
  *imported = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::BreakLinkIfNecessaryForRemove(ZORBaseUnknown*, ZORBaseUnknown*, int) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::ManageLinkMML(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportUpdateServices::ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown*,
                                                                                      ZORError** error) {
  if (error) *error = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportUpdateServices::ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown*,
                                                                                    ZORError** error) {
  if (error) *error = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportUpdateServices::WhenUpdateStatusChange(ZORBaseUnknown*) { return E_NOTIMPL; }

HRESULT TrevalonImportServices::CreateFunctionalImport(ZORFmIsSelectionImportContext&, ZORISpecObject** body,
                                                       ZORISpecObject** import) {
  *body = *import = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetSourceImportInfosForCCPAS(ZORBaseUnknown*, ZORBaseUnknown*,
                                                             ZORFmIsSelectionImportContext&,
                                                             ZORFmIsSourceImportInfos&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ManageImportForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsSourceImportInfos&,
                                                     ZORFmIsSelectionImportContext&, ZORFmIsImportData*&,
                                                     ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::FinalMngtImportForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                        ZORFmIsSelectionImportContext&, ZORFmIsImportData*,
                                                        ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetSourceMML(ZORBaseUnknown*, ZORISpecObject** source, ZORBoolean) {
  *source = nullptr;
  return E_NOTIMPL;
}
