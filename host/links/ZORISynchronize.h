// Brings imports in line with their sources.
#pragma once

#include "ZORInterface.h"
#include "ZORTime.h"

class ZORISynchronize : public ZORInterface<ZORISynchronize> {
 public:
  // 1 synchronized, 0 not, 2 unknown.
  virtual HRESULT SynchronizeStatus(int& status) = 0;
  virtual HRESULT Synchronize() = 0;
  virtual HRESULT GetTimeStamp(ZORTime& time) = 0;
};
using ZORISynchronize_var = ZORHandle<ZORISynchronize>;
