// Host base class behind ZORIInterrupt. By it a feature asks for a progress bar during its build.
#pragma once

#include "ZORIInterrupt.h"

class ZORExtInterrupt : public ZORIInterrupt {
 public:
  virtual HRESULT SetProgressTaskUI(ZORBaseUnknown*) { return E_NOTIMPL; }
  virtual HRESULT GetProgressTaskUI(ZORBaseUnknown*&) { return E_NOTIMPL; }
  // Gives no function: this host shows no progress bar, so nobody can interrupt a build.
  HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) override {
    function = nullptr;
    return S_FALSE;
  }
  // Whether the feature asks for a progress bar, and after how many milliseconds.
  virtual HRESULT GetProgressBarState(ZORBoolean& show) = 0;
  virtual HRESULT GetAppearanceDelay(double& delay) = 0;
};
