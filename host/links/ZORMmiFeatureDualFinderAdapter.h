// Host base of ZORIMmiFeatureDualFinder: nothing has a counterpart.
#pragma once

#include "ZORIMmiFeatureDualFinder.h"

class ZORMmiFeatureDualFinderAdapter : public ZORIMmiFeatureDualFinder {
 public:
  // Clears `dual` before failing, so no earlier value remains.
  HRESULT GetDualFeature(const ZORIMmiMechanicalFeature_var&, ZORIMmiMechanicalFeature_var& dual) override {
    dual = nullptr;
    return E_FAIL;
  }
  // Succeeds with a plain no, whereas GetDualFeature reports a failure.
  HRESULT HasABridgeFeature(const ZORIMmiMechanicalFeature_var&, ZORBoolean& has) override {
    has = FALSE;
    return S_OK;
  }
};
