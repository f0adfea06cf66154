// Operations that others already call, but that are not built yet.
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "ZORIElementaryFunctionalSpecification.h"

using Dressups = TrevalonImportDressupServices;
using SubResults = TrevalonImportFuncSubResultServices;

HRESULT Dressups::IsOperandAreUsedByImportedDressup(ZORBaseUnknown*, ZORBaseUnknown*,
                                                    ZORSoftwareConfiguration*, const ZORUnicodeString&,
                                                    ZORBaseUnknown*, ZORBaseUnknown*, int,
                                                    const ZORFmIsImportData&, ZORBoolean& used) {
  used = FALSE;
  return S_OK;
}
ZORBoolean Dressups::WithDressupImport(const ZORFmIsSelectionImportContext&, ZORBaseUnknown*,
                                       ZORSoftwareConfiguration*) {
  return FALSE;
}
ZORBoolean Dressups::WithDressupImport(ZORBaseUnknown*, ZORSoftwareConfiguration*) { return FALSE; }
HRESULT Dressups::PrepareBeforeDressupImportCreation(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsSelectionImportContext&, ZORFmIsImportData&,
                                                     ZORBoolean, ZORBoolean& withDressup) {
  withDressup = FALSE;
  return S_OK;
}
HRESULT Dressups::CreateFunctionalDressupImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                ZORFmIsSelectionImportContext&, ZORFmIsImportData&,
                                                ZORBoolean) {
  return S_OK;
}
HRESULT Dressups::PrepareBeforeDressupImportSynchro(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                    ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                    unsigned int, const ZORListValZORUnicodeString*,
                                                    ZORBoolean& withDressup) {
  withDressup = FALSE;
  return S_OK;
}
HRESULT Dressups::SynchronizeFunctionalDressupImport(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsImportData&, unsigned int) {
  return S_OK;
}

HRESULT SubResults::CreateAllImportFunctionalSubResult(ZORBaseUnknown*, ZORFmIsSelectionImportContext&,
                                                       ZORFmIsImportData&, ZORBoolean, FMIS_FSRInfos&) {
  return S_OK;
}
HRESULT SubResults::SynchronizeAllImportFunctionalSubResult(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                            ZORBaseUnknown*, ZORFmIsTransformationsData&,
                                                            unsigned char, const ZORFmIsSourceStatus&,
                                                            const ZORListValZORUnicodeString*,
                                                            FMIS_FSRInfos&) {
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
