// Cuts links for good, for the host's command.
#pragma once

#include "ZORInterface.h"

class ZORIBreak : public ZORInterface<ZORIBreak> {
 public:
  // 1 for a linked import, 2 for anything else.
  virtual HRESULT BreakStatus(int& status) = 0;
  // The result stays.
  virtual HRESULT Break() = 0;
};
using ZORIBreak_var = ZORHandle<ZORIBreak>;
