// Whether a feature is only the result of another.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISlaveGeometry : public ZORInterface<ZORISlaveGeometry> {
 public:
  virtual int IsSlave() const = 0;
  virtual ZORISpecObject_var IsSlaveTo() const = 0;
};

using ZORISlaveGeometry_var = ZORHandle<ZORISlaveGeometry>;
