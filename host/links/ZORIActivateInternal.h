// Switches the link between an import and its source on and off. The link of a feature without this interface
// can't be switched off.
#pragma once

#include "ZORInterface.h"

class ZORIActivateInternal : public ZORInterface<ZORIActivateInternal> {
 public:
  // 0 active, 1 deactivated; -1: designers don't see the activity parameter.
  virtual HRESULT ActivateStatus(int& status) = 0;
  virtual HRESULT Activate() = 0;
  virtual HRESULT Deactivate() = 0;
};
using ZORIActivateInternal_var = ZORHandle<ZORIActivateInternal>;
