// Switches a link on and off, by the same operations as ZORIActivateInternal.
#pragma once

#include "ZORInterface.h"

class ZORIActivate : public ZORInterface<ZORIActivate> {
 public:
  // 0 active, 1 deactivated.
  virtual HRESULT ActivateStatus(int& status) = 0;
  virtual HRESULT Activate() = 0;
  virtual HRESULT Deactivate() = 0;
};
using ZORIActivate_var = ZORHandle<ZORIActivate>;
