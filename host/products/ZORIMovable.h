// Products that have a position.
#pragma once

#include "ZORInterface.h"

class ZORMathTransformation;

class ZORIMovable : public ZORInterface<ZORIMovable> {
 public:
  // In the frame of the product above; with a reference (mode 1), relative to that one through the assembly.
  virtual HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable* reference = nullptr,
                              int* status = nullptr, int mode = 0) = 0;
  // In the frame of the product above. A part's own product stays at the origin.
  virtual HRESULT SetPosition(const ZORMathTransformation& position) = 0;
};

using ZORIMovable_var = ZORHandle<ZORIMovable>;
