// Answered by a feature whose build may be interrupted. This host never interrupts one.
#pragma once

#include "ZORInterface.h"

class ZORIInterrupt : public ZORInterface<ZORIInterrupt> {
 public:
  // Gives the function that a long build polls to learn whether it is interrupted.
  virtual HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) = 0;
};
using ZORIInterrupt_var = ZORHandle<ZORIInterrupt>;
