// Products that have a position.
#pragma once

#include "ZORInterface.h"

class ZORMathTransformation;

class ZORIMovable : public ZORInterface<ZORIMovable> {
 public:
  // Gives the position relative to the product above. With `reference` and mode 1, it is relative to
  // `reference`, wherever that stands in the assembly. A part's own product always answers the origin.
  virtual HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable* reference = nullptr,
                              int* status = nullptr, int mode = 0) = 0;
  // Sets the position relative to the product above. Fails for a part's own product.
  virtual HRESULT SetPosition(const ZORMathTransformation& position) = 0;
};

using ZORIMovable_var = ZORHandle<ZORIMovable>;
