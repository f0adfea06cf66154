// Products that have a position.
#pragma once

#include "ZORInterface.h"

class ZORMathTransformation;

class ZORIMovable : public ZORInterface<ZORIMovable> {
 public:
  // The position relative to the product above. With `reference` and mode 1: relative to that product,
  // wherever it stands in the assembly.
  virtual HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable* reference = nullptr,
                              int* status = nullptr, int mode = 0) = 0;
  // Sets the position relative to the product above. A part's own product always stays at the origin.
  virtual HRESULT SetPosition(const ZORMathTransformation& position) = 0;
};

using ZORIMovable_var = ZORHandle<ZORIMovable>;
