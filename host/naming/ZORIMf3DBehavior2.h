// Whether a feature is a volume; served by the object that serves ZORIMf3DBehavior.
#pragma once

#include "ZORInterface.h"

class ZORIMf3DBehavior2 : public ZORInterface<ZORIMf3DBehavior2> {
 public:
  virtual HRESULT IsAVolume() = 0;
};
using ZORIMf3DBehavior2_var = ZORHandle<ZORIMf3DBehavior2>;
