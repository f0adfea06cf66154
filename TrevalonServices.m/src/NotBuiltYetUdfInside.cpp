// Operations that others already call, but that are built right now.
#include "TrevalonUDFServices.h"

HRESULT TrevalonUDFServices::GetListInputs(ZORBaseUnknown*, const IID&, ZORListValZORBaseUnknown_var&,
                                           ZORListValZORUnicodeString*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::UpdateInternalFunctionalElements(ZORBaseUnknown*, ZORListValZORBaseUnknown_var*,
                                                              const unsigned int&, ZORUnicodeString*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::ManageINAttributesOnUDFInternalFuncSpec(ZORBaseUnknown*,
                                                                     ZORSoftwareConfiguration*,
                                                                     ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::RemoveInternalCFEsOnUDFIntenalFuncSpec(ZORBaseUnknown*,
                                                                    ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::UDFWithDresupEFS(ZORBaseUnknown*, ZORBoolean&, ZORListValZORBaseUnknown_var**) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::UDFWithDresupEFS(ZORBaseUnknown*, ZORSoftwareConfiguration*, ZORBoolean&,
                                              ZORListValZORBaseUnknown_var**, ZORListValZORBaseUnknown_var**,
                                              ZORListValZORBaseUnknown_var**,
                                              ZORListValZORBaseUnknown_var**) {
  return E_NOTIMPL;
}
