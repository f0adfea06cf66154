// Answered by sketches and other geometry with inputs.
#pragma once

#include "ZORInterface.h"

class ZORIIsolate : public ZORInterface<ZORIIsolate> {
 public:
  // Cuts the feature off its inputs; the geometry stays. The library always passes 0.
  virtual HRESULT Isolate(int mode) = 0;
};
using ZORIIsolate_var = ZORHandle<ZORIIsolate>;
