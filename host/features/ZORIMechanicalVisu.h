// Display of a mechanical feature. What can be an operand answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMechanicalVisu : public ZORInterface<ZORIMechanicalVisu> {
 public:
  virtual HRESULT GetVisuMode(int& mode) = 0;
};

using ZORIMechanicalVisu_var = ZORHandle<ZORIMechanicalVisu>;
