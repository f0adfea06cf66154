// Operations that others already call, but that are not built yet.
#include "InstanceLinks.h"
#include "ZORISpecObject.h"

HRESULT MakeInstanceInput(ZORISpecObject*, ZORIContainer*, const ZORFmIsMMLContext&, ZORISpecObject*&) {
  return E_NOTIMPL;
}
HRESULT RemoveInstanceInput(ZORBaseUnknown*, ZORISpecObject*) { return E_NOTIMPL; }
