// Whether a feature is a volume: S_OK yes, E_FAIL no. No feature of this host is one.
#pragma once

#include "ZORInterface.h"

class ZORIMf3DBehavior2 : public ZORInterface<ZORIMf3DBehavior2> {
 public:
  virtual HRESULT IsAVolume() = 0;
};
using ZORIMf3DBehavior2_var = ZORHandle<ZORIMf3DBehavior2>;
