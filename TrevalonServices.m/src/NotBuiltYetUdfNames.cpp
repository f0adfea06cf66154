// Operations that others already call, but that are built right now.
#include "TrevalonUDFAliasServices.h"

HRESULT TrevalonUDFAliasServices::SetUdfName(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonUDFAliasServices::SetUdfNameForCCPAS(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                     ZORBaseUnknown*) {
  return E_NOTIMPL;
}
