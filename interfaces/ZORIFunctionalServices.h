// Functional services for other libraries.
#pragma once

#include "ZORInterface.h"

class ZORIFunctionalServices : public ZORInterface<ZORIFunctionalServices> {
 public:
  enum FMDetectUpdateCycle : int {
    DetectUpdateCycle_Std = 0,
    DetectUpdateCycle_WithCFE = 1,  // also by way of a specification's result and operands
  };
};

using ZORIFunctionalServices_var = ZORHandle<ZORIFunctionalServices>;
