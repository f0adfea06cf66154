// A feature with this interface counts as user of the link input that it points at. The operation is never
// called.
#pragma once

#include "ZORInterface.h"

class ZORICstChanged : public ZORInterface<ZORICstChanged> {
 public:
  virtual HRESULT OnConstraintChanged() = 0;
};
using ZORICstChanged_var = ZORHandle<ZORICstChanged>;
