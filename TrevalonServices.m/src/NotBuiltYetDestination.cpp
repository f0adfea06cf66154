// Operations that others already call, but that are built right now.
#include "TrevalonCCPServices.h"

HRESULT TrevalonCCPServices::SetDestinationForTessaplex(ZORBaseUnknown*, ZORISpecObject*,
                                                        ZORMbiPositionForInsertion) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::GetDestinationForTessaplex(ZORBaseUnknown*, ZORISpecObject**,
                                                        ZORMbiPositionForInsertion&, ZORISpecObject**,
                                                        ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::GetDestinationForTessaplexOrUDFInstanceCreation(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                             ZORISpecObject**,
                                                                             ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::IsTessaplexOrUDFInstanceCreation(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::IsDestinationValidForTessaplex(ZORBaseUnknown*, ZORBaseUnknown*,
                                                            ZORMbiPositionForInsertion, int&,
                                                            ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::IsATessaplexUdfTemplate(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonCCPServices::IsAFuncElemPointedByTessaplexUdfTemplate(ZORBaseUnknown*, ZORBoolean&,
                                                                      ZORListValZORBaseUnknown_var**) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::SetPositionForInsertion(ZORBaseUnknown*, ZORBaseUnknown*,
                                                     const ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::GetPositionForInsertion(ZORBaseUnknown*, ZORBaseUnknown**,
                                                     ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::RazPositionForInsertion(ZORBaseUnknown*) { return E_NOTIMPL; }
