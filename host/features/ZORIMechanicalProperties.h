// Activity of a feature: an inactive specification doesn't change the result. Features without this interface
// are active.
#pragma once

#include "ZORInterface.h"

class ZORIMechanicalProperties : public ZORInterface<ZORIMechanicalProperties> {
 public:
  virtual int IsInactive() const = 0;
  virtual void Activate() = 0;
  virtual void InActivate() = 0;
};

using ZORIMechanicalProperties_var = ZORHandle<ZORIMechanicalProperties>;
