// Persistent identifier of a feature; a copy has its own.
#pragma once

#include "ZORInterface.h"
#include "ZORUuid.h"

class ZORIUuid : public ZORInterface<ZORIUuid> {
 public:
  // Borrowed.
  virtual const ZORUuid* GetUuid() const = 0;
};

using ZORIUuid_var = ZORHandle<ZORIUuid>;
