// Tells the observers of a feature about its new operands.
#pragma once

#include "ZORInterface.h"

class ZORIModelEvents : public ZORInterface<ZORIModelEvents> {
 public:
  virtual HRESULT Dispatch(ZORBaseUnknown* operand) = 0;
};

using ZORIModelEvents_var = ZORHandle<ZORIModelEvents>;
