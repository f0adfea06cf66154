// Update data collector of functional specifications. It looks at nothing: a type that wants to spare builds
// registers a collector of its own, which tells what to look at.
#pragma once

#include "ZOREMbiUpdateDataCollectorAdpt.h"

class ZOREMbiUpdateDataCollectorFuncSpecAdpt : public ZOREMbiUpdateDataCollectorAdpt {
 public:
  unsigned int GetUpdateDataCollectorBehavior() const override { return 0; }
};
