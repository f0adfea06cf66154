// Whoever answers it counts as a user of the link input that it points at. Its operation is never called.
#pragma once

#include "ZORInterface.h"

class ZORICstChanged : public ZORInterface<ZORICstChanged> {
 public:
  virtual HRESULT OnConstraintChanged() = 0;
};
using ZORICstChanged_var = ZORHandle<ZORICstChanged>;
