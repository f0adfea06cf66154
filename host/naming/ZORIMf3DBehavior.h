// Tells whether a feature is of a geometric kind, such as a solid: S_OK means yes, E_FAIL no.
#pragma once

#include "ZORInterface.h"

class ZORIMf3DBehavior : public ZORInterface<ZORIMf3DBehavior> {
 public:
  virtual HRESULT IsASolid() = 0;
  virtual HRESULT IsAShape() = 0;
  virtual HRESULT IsADatum() = 0;
  virtual HRESULT IsAVolume() = 0;
};
using ZORIMf3DBehavior_var = ZORHandle<ZORIMf3DBehavior>;
