/*
 * Asks for a progress bar that appears after five seconds.
 */
#include "ZOREInteruptFmAdpt.h"

HRESULT ZOREInteruptFmAdpt::GetProgressBarState(ZORBoolean& show) {
  show = TRUE;
  return S_OK;
}

HRESULT ZOREInteruptFmAdpt::GetAppearanceDelay(double& delay) {
  delay = 5000.0;  // in milliseconds
  return S_OK;
}
