// Operations that others already call, but that are not built yet.
#include "TrevalonImportOldServices.h"
#include "ZORISpecObject.h"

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
