// Would move selections from an old feature to a new one, and find their cells there by geometry. This host
// never does that. Callers use the operations in the order below.
#pragma once

#include "ZORISpecObject.h"

class ZORMfRerouteManager {
 public:
  HRESULT Initialize(int, const ZORISpecObject_var&, const ZORListValZORISpecObject_var&) {
    return E_NOTIMPL;
  }
  HRESULT SetFeature(const ZORISpecObject_var&) { return E_NOTIMPL; }
  HRESULT Resolve() { return E_NOTIMPL; }
};
