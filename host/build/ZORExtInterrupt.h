// Host base of what a feature answers about progress and interruption while it is built.
#pragma once

#include "ZORIInterrupt.h"

class ZORExtInterrupt : public ZORIInterrupt {
 public:
  virtual HRESULT SetProgressTaskUI(ZORBaseUnknown*) { return E_NOTIMPL; }
  virtual HRESULT GetProgressTaskUI(ZORBaseUnknown*&) { return E_NOTIMPL; }
  // Gives no function: without a progress bar nobody can interrupt a build.
  HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) override {
    function = nullptr;
    return S_FALSE;
  }
  // Whether a progress bar is shown, and after how many milliseconds.
  virtual HRESULT GetProgressBarState(ZORBoolean& show) = 0;
  virtual HRESULT GetAppearanceDelay(double& delay) = 0;
};
