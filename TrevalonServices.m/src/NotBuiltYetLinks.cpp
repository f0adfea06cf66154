// Operations that others already call, but that are built right now.
#include "TrevalonMMLServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonMMLServices::SetMMLTypeLink(ZORBaseUnknown*, const ZORFmInputLinkMode&,
                                            const ZORFmMMLLevel&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetMMLTypeLink(ZORBaseUnknown*, ZORFmInputLinkMode&, ZORFmMMLLevel&) {
  return E_NOTIMPL;
}
ZORBoolean TrevalonMMLServices::HasMMLTypeLinkAttribute(ZORBaseUnknown*, ZORBoolean) { return FALSE; }
HRESULT TrevalonMMLServices::RazMMLTypeLink(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::IsAMMLTypeLink(ZORBaseUnknown*, const ZORFmInputLinkMode&, const ZORFmMMLLevel&,
                                            ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetInputLinkMode(ZORBaseUnknown*, ZORBaseUnknown*, ZORFmInputLinkMode&,
                                              ZORFmMMLLevel&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetInputLinkModeMML(ZORBaseUnknown*, ZORFmInputLinkMode&, ZORFmMMLLevel&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetTypeMML(ZORBaseUnknown*, ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::IsAContextualImportMML(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SetInput(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetInput(ZORBaseUnknown*, ZORBaseUnknown**, ZORBoolean) { return E_NOTIMPL; }
ZORBoolean TrevalonMMLServices::HasInput(ZORBaseUnknown*) { return FALSE; }
ZORBoolean TrevalonMMLServices::HasMML(ZORBaseUnknown*) { return FALSE; }
HRESULT TrevalonMMLServices::IsMMLInputLinkAttribute(ZORBaseUnknown*, ZORISpecAttrKey*, ZORBoolean& answer,
                                                     const ZORFmInputLinkMode&) {
  answer = FALSE;
  return S_OK;
}
HRESULT TrevalonMMLServices::IsMMLInputLinkAttribute(ZORBaseUnknown*, const ZORUnicodeString&,
                                                     ZORBoolean& answer, const ZORFmInputLinkMode&) {
  answer = FALSE;
  return S_OK;
}
HRESULT TrevalonMMLServices::GetInputModelLink(ZORBaseUnknown*, _SEQUENCE_octet&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SetUpdateStamp(ZORISpecAttrAccess*, ZORISpecAttrKey*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::SetUUIDUpdateStamp(ZORISpecAttrAccess*, ZORISpecAttrKey*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsSynchronizedUpdateStamp(ZORISpecAttrAccess*, ZORISpecAttrKey*, ZORBaseUnknown*,
                                                       ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp(ZORISpecAttrAccess*, ZORISpecAttrKey*,
                                                           ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::SetImportUpdateStamp(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::InitUpdateStampMML(ZORBaseUnknown*, ZORISpecObject*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::ExistSynchroError(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::IsSynchronizedMML(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsSynchronizedInput(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::SynchronizeMML(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SynchronizeInput(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetSourceMML(ZORBaseUnknown*, ZORBoolean, ZORISpecObject**,
                                          ZORFmMMLTypeSource&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetSourceMML(ZORBaseUnknown*, ZORISpecObject** source, ZORBoolean) {
  *source = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::ImportedFromMML(ZORBaseUnknown*, ZORISpecObject**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::DirectlyImportedFromMML(ZORBaseUnknown*, ZORISpecObject**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetPointedElementMML(ZORBaseUnknown*, ZORBaseUnknown**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetRelayFeatureMML(ZORBaseUnknown*, ZORBaseUnknown**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetSourceModelLinkMML(ZORBaseUnknown*, _SEQUENCE_octet&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetImportAssociatedToMMLInput(ZORBaseUnknown*, ZORBaseUnknown**) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetImportFromLinkMML(ZORBaseUnknown*, ZORBaseUnknown**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetActivityStatus(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetActivityStatusMML(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SwapActivityStatus(ZORBaseUnknown*, ZORBoolean, ZORBoolean) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SwapActivityMML(ZORBaseUnknown*, ZORBoolean) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::HasNoMMLCycle(ZORBaseUnknown*, ZORBaseUnknown*, unsigned int,
                                           ZORBoolean& noCycle) {
  noCycle = FALSE;
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::ManageLinkMML(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::IsLinkFrozen(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetBRepAttributeStatusMML(ZORBaseUnknown*, int&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SynchronizeBRepAttributesMML(ZORBaseUnknown*) { return E_NOTIMPL; }
