// Activity of a link to a source in another place. A feature without it has no link activity.
#pragma once

#include "ZORInterface.h"

class ZORIActivateInternal : public ZORInterface<ZORIActivateInternal> {
 public:
  // 0 active, 1 deactivated; -1: the activity parameter isn't shown, nor followed.
  virtual HRESULT ActivateStatus(int& status) = 0;
  virtual HRESULT Activate() = 0;
  virtual HRESULT Deactivate() = 0;
};
using ZORIActivateInternal_var = ZORHandle<ZORIActivateInternal>;
