// Operations that others already call, but that are built right now.
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonImportTRServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonListenerServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonListenerServices::InitListener_FMImportLinkListener() { return E_NOTIMPL; }
HRESULT TrevalonListenerServices::ResetListener_FMImportLinkListener() { return E_NOTIMPL; }
HRESULT TrevalonListenerServices::InitListener_FMPLMComponentRedrawListener() { return E_NOTIMPL; }
HRESULT TrevalonListenerServices::ResetListener_FMPLMComponentRedrawListener() { return E_NOTIMPL; }
HRESULT TrevalonListenerServices::RegisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonListenerServices::UnregisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonListenerServices::GetFunctionalImportFromListenerSpecObject(ZORBaseUnknown*,
                                                                            ZORISpecObject**) {
  return E_NOTIMPL;
}
