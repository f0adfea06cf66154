// Answered by a visible feature that can be edited.
#pragma once

#include "ZORInterface.h"

class ZORIMbiUIContext : public ZORInterface<ZORIMbiUIContext> {
 public:
  // With 1 as `question`, tells whether this feature is being edited.
  virtual HRESULT IsInUIContext(int question, ZORBoolean& answer) = 0;
};
using ZORIMbiUIContext_var = ZORHandle<ZORIMbiUIContext>;
