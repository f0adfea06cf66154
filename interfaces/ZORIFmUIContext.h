// Whether a feature is being edited now. The user interface answers it; asked only where the host's own
// interface for it is missing.
#pragma once

#include "ZORInterface.h"

class ZORIFmUIContext : public ZORInterface<ZORIFmUIContext> {
 public:
  // `question` is always 1, which asks whether the feature is being edited.
  virtual HRESULT IsInUIContext(int question, ZORBoolean& answer) = 0;
};
using ZORIFmUIContext_var = ZORHandle<ZORIFmUIContext>;
