// Update data collector of functional specifications. Such a collector gathers what has changed since the
// last build, but this one looks at nothing. A type that registers a ZORIFmConditionalReportMngt needs a
// collector of its own, which tells what to look at.
#pragma once

#include "ZOREMbiUpdateDataCollectorAdpt.h"

class ZOREMbiUpdateDataCollectorFuncSpecAdpt : public ZOREMbiUpdateDataCollectorAdpt {
 public:
  unsigned int GetUpdateDataCollectorBehavior() const override { return 0; }
};
