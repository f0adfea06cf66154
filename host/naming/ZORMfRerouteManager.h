// Reroutes selections by geometry from an old feature to a new one, which this host never does
// (ZORMbiRunTimeFlags). Callers use the operations in the order below.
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
