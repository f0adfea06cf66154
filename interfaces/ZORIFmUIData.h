// What the user interface has cached about a feature. The user interface implements it.
#pragma once

#include "ZORInterface.h"

class ZORIFmUIData : public ZORInterface<ZORIFmUIData> {
 public:
  virtual HRESULT ResetUIData(ZORBoolean flag) = 0;
};
using ZORIFmUIData_var = ZORHandle<ZORIFmUIData>;
