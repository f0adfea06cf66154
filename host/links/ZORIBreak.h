// Cuts links for good.
#pragma once

#include "ZORInterface.h"

class ZORIBreak : public ZORInterface<ZORIBreak> {
 public:
  // `status` is 1 when there is a link to cut, else 2.
  virtual HRESULT BreakStatus(int& status) = 0;
  // Cuts the link. What was imported stays.
  virtual HRESULT Break() = 0;
};
using ZORIBreak_var = ZORHandle<ZORIBreak>;
