#include "ZORESpecNavigatorFMAdpt.h"

HRESULT ZORESpecNavigatorFMAdpt::Next(const ZORUnicodeString&, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}

HRESULT ZORESpecNavigatorFMAdpt::Previous(const ZORUnicodeString&, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}

HRESULT ZORESpecNavigatorFMAdpt::GetLastSingleChildren(const ZORUnicodeString&, ZORBaseUnknown_var& first,
                                                       ZORBaseUnknown_var& second, void*) {
  first = second = nullptr;
  return E_NOTIMPL;
}
