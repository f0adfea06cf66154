// Update status of a feature, as the update engine asks for it: a type that registers its own has the last
// word.
#pragma once

#include "ZORInterface.h"

class ZORISpecUpdate : public ZORInterface<ZORISpecUpdate> {
 public:
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
};

using ZORISpecUpdate_var = ZORHandle<ZORISpecUpdate>;
