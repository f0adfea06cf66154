// Cuts links for good, for the host's command.
#pragma once

#include "ZORInterface.h"

class ZORIBreak : public ZORInterface<ZORIBreak> {
 public:
  // `status` is 1 for an import with a link, 2 for anything else.
  virtual HRESULT BreakStatus(int& status) = 0;
  // Cuts the link. What was imported stays.
  virtual HRESULT Break() = 0;
};
using ZORIBreak_var = ZORHandle<ZORIBreak>;
