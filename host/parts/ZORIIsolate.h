// A feature that can be cut off its inputs, such as a copied face.
#pragma once

#include "ZORInterface.h"

class ZORIIsolate : public ZORInterface<ZORIIsolate> {
 public:
  // Cuts the feature off its inputs; the geometry stays. The library always passes 0.
  virtual HRESULT Isolate(int mode) = 0;
};
using ZORIIsolate_var = ZORHandle<ZORIIsolate>;
