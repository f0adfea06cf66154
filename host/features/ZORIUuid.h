// Persistent identifier of a feature; a pasted copy has its own.
#pragma once

#include "ZORInterface.h"
#include "ZORUuid.h"

class ZORIUuid : public ZORInterface<ZORIUuid> {
 public:
  // The identifier belongs to the feature: copy it to keep it.
  virtual const ZORUuid* GetUuid() const = 0;
};

using ZORIUuid_var = ZORHandle<ZORIUuid>;
