// Tells the observers of a feature that it has changed, for example because it has got a new operand.
#pragma once

#include "ZORInterface.h"

class ZORIModelEvents : public ZORInterface<ZORIModelEvents> {
 public:
  virtual HRESULT Dispatch(ZORBaseUnknown* operand) = 0;
};

using ZORIModelEvents_var = ZORHandle<ZORIModelEvents>;
