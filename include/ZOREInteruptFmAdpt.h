// Progress of functional features that take long to build: they ask for a bar after five seconds.
// Applications derive from it, and register their class for ZORIInterrupt on their types.
#pragma once

#include "ZORExtInterrupt.h"

class ZOREInteruptFmAdpt : public ZORExtInterrupt {
 public:
  HRESULT GetProgressBarState(ZORBoolean& show) override;
  HRESULT GetAppearanceDelay(double& delay) override;
};
