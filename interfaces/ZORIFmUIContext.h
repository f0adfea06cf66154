// Tells whether the designer is editing a feature. The user interface implements it. The library asks it only
// when the feature lacks the host's own interface for this question, ZORIMbiUIContext.
#pragma once

#include "ZORInterface.h"

class ZORIFmUIContext : public ZORInterface<ZORIFmUIContext> {
 public:
  // `question` is always 1, which asks whether the feature is being edited.
  virtual HRESULT IsInUIContext(int question, ZORBoolean& answer) = 0;
};
using ZORIFmUIContext_var = ZORHandle<ZORIFmUIContext>;
