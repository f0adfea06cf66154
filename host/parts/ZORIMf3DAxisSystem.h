// Axis system: a feature of a part.
#pragma once

#include "ZORInterface.h"
#include "ZORMathAxis.h"

class ZORIMf3DAxisSystem : public ZORInterface<ZORIMf3DAxisSystem> {
 public:
  virtual HRESULT GetAxis(ZORMathAxis& axis) = 0;
  // Sets a number that tells what the axis system is for. The host keeps this number, but doesn't use it.
  virtual HRESULT SetType(int type) = 0;
};

using ZORIMf3DAxisSystem_var = ZORHandle<ZORIMf3DAxisSystem>;
