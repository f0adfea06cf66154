// Whether a command made the feature on the fly, as commands do with sketches and planes.
#pragma once

#include "ZORInterface.h"

class ZORIMmiContextualManager : public ZORInterface<ZORIMmiContextualManager> {
 public:
  // 0: an ordinary feature; 1: made on the fly, and not yet placed; 2: placed under its specification, or
  // replaced by a datum, which is an isolated copy of its geometry.
  virtual HRESULT GetContextualMode(int& mode) = 0;
  virtual HRESULT SetContextualMode(int mode) = 0;
};

using ZORIMmiContextualManager_var = ZORHandle<ZORIMmiContextualManager>;
