// Operations that others already call, but that aren't built yet: they say so, or that there is nothing to do where a
// failure would stop their caller. Whoever builds one takes it out here.
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORISpecObject.h"

// ---- Results, dress-ups and sub results that come along with an import: there is nothing to do.

HRESULT TrevalonImportDressupServices::IsOperandAreUsedByImportedDressup(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORSoftwareConfiguration*, const ZORUnicodeString&, ZORBaseUnknown*,
    ZORBaseUnknown*, int, const ZORFmIsImportData&, ZORBoolean& used) {
  used = FALSE;
  return S_OK;
}
ZORBoolean TrevalonImportDressupServices::WithDressupImport(const ZORFmIsSelectionImportContext&,
                                                            ZORBaseUnknown*, ZORSoftwareConfiguration*) {
  return FALSE;
}
ZORBoolean TrevalonImportDressupServices::WithDressupImport(ZORBaseUnknown*, ZORSoftwareConfiguration*) {
  return FALSE;
}
HRESULT TrevalonImportDressupServices::PrepareBeforeDressupImportCreation(ZORBaseUnknown*,
                                                                          ZORSoftwareConfiguration*,
                                                                          ZORFmIsSelectionImportContext&,
                                                                          ZORFmIsImportData&, ZORBoolean,
                                                                          ZORBoolean& withDressup) {
  withDressup = FALSE;
  return S_OK;
}
HRESULT TrevalonImportDressupServices::CreateFunctionalDressupImport(ZORBaseUnknown*,
                                                                     ZORSoftwareConfiguration*,
                                                                     ZORFmIsSelectionImportContext&,
                                                                     ZORFmIsImportData&, ZORBoolean) {
  return S_OK;
}
HRESULT TrevalonImportDressupServices::PrepareBeforeDressupImportSynchro(
    ZORBaseUnknown*, ZORSoftwareConfiguration*, ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
    unsigned int, const ZORListValZORUnicodeString*, ZORBoolean& withDressup) {
  withDressup = FALSE;
  return S_OK;
}
HRESULT TrevalonImportDressupServices::SynchronizeFunctionalDressupImport(ZORBaseUnknown*,
                                                                          ZORSoftwareConfiguration*,
                                                                          ZORFmIsImportData&, unsigned int) {
  return S_OK;
}
HRESULT TrevalonImportFuncSubResultServices::CreateAllImportFunctionalSubResult(
    ZORBaseUnknown*, ZORFmIsSelectionImportContext&, ZORFmIsImportData&, ZORBoolean, FMIS_FSRInfos&) {
  return S_OK;
}
HRESULT TrevalonImportFuncSubResultServices::SynchronizeAllImportFunctionalSubResult(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*, ZORFmIsTransformationsData&,
    unsigned char, const ZORFmIsSourceStatus&, const ZORListValZORUnicodeString*, FMIS_FSRInfos&) {
  return S_OK;
}
HRESULT TrevalonImportEFSServices::GetSourceElementaryFuncSpec(
    ZORBaseUnknown*, ZORSoftwareConfiguration*, ZORBaseUnknown*, ZORBaseUnknown*,
    ZORIElementaryFunctionalSpecification** original, const ZORListValZORBaseUnknown_var*) {
  *original = nullptr;
  return S_OK;
}
HRESULT TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORIElementaryFunctionalSpecification** copy) {
  *copy = nullptr;
  return E_NOTIMPL;
}

// ---- Imports of earlier generations, and their upgrade.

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
HRESULT TrevalonImportOldServices::CreateAndManageImportFRTC0(ZORBaseUnknown*, ZORFmIsSelectionImportContext&,
                                                              ZORFmIsImportData&,
                                                              ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::BreakLinkForcedBucket(ZORBoolean, const ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::InitFRTCAttributesFuncSpecImport1(ZORBaseUnknown*, const ZORAttrInOut&,
                                                                     ZORBaseUnknown*,
                                                                     const ZORListValZORISpecObject_var&,
                                                                     const ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::IsInternalResultSynchronized0(ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::SynchronizeInternalResult0(ZORBaseUnknown*, unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::ReadFRTCAttributesFuncSpecImport1(
    ZORBaseUnknown*, const ZORListValZORUnicodeString&, const ZORListValZORUnicodeString&,
    ZORListValZORISpecAttrKey_var&, ZORListValZORUnicodeString&, ZORListValZORISpecObject_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportOldServices::RetrieveFRTCAttributeFuncSpecImport1(ZORBaseUnknown*,
                                                                        const ZORUnicodeString&,
                                                                        const ZORListValZORUnicodeString&,
                                                                        const ZORListValZORUnicodeString&,
                                                                        ZORISpecAttrKey**, ZORISpecObject**) {
  return E_NOTIMPL;
}
ZORISpecObject_var TrevalonImportOldServices::GetFirstInternalImportFeature(ZORBaseUnknown*) {
  return nullptr;
}
HRESULT TrevalonImportServices::IsInternalResultUpgradable(ZORBaseUnknown*, ZORFmImportUpgrade,
                                                           ZORBoolean& upgradable) {
  upgradable = FALSE;
  return S_OK;
}
HRESULT TrevalonImportServices::UpgradeInternalResult(ZORBaseUnknown*, ZORFmImportUpgrade) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsUpgradableMasterImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*, ZORICFS*,
                                                         ZORBoolean& upgradable) {
  upgradable = FALSE;
  return S_OK;
}
HRESULT TrevalonImportServices::UpgradeMasterImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*, ZORICFS*) {
  return E_NOTIMPL;
}
