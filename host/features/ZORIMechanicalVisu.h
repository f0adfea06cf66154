// Display of a mechanical feature. Every feature that can be an operand of a boolean operation has this
// interface.
#pragma once

#include "ZORInterface.h"

class ZORIMechanicalVisu : public ZORInterface<ZORIMechanicalVisu> {
 public:
  virtual HRESULT GetVisuMode(int& mode) = 0;
};

using ZORIMechanicalVisu_var = ZORHandle<ZORIMechanicalVisu>;
