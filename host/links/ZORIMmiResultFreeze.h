// Keeps the result of a copy with link while its source changes.
#pragma once

#include "ZORInterface.h"

class ZORIMmiResultFreeze : public ZORInterface<ZORIMmiResultFreeze> {
 public:
  virtual HRESULT Freeze() = 0;
  virtual HRESULT Unfreeze() = 0;
  virtual int IsFrozen() = 0;
};

using ZORIMmiResultFreeze_var = ZORHandle<ZORIMmiResultFreeze>;
