// Tolerance of a parameter; kept with the document.
#pragma once

#include "ZORInterface.h"

class ZORIParmTolerance : public ZORInterface<ZORIParmTolerance> {
 public:
  // 1 as soon as one of the two values was set; the other one is 0 then.
  virtual int HasTolerance() = 0;
  virtual double GetMinTolerance() = 0;
  virtual double GetMaxTolerance() = 0;
  virtual void SetMinTolerance(double value) = 0;
  virtual void SetMaxTolerance(double value) = 0;
};

using ZORIParmTolerance_var = ZORHandle<ZORIParmTolerance>;
