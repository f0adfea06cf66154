// Update status of a feature. The update engine trusts the marks, and asks only features of the types that
// their catalog calls "asked": these know more, as imports know their source.
#pragma once

#include "ZORInterface.h"

class ZORISpecUpdate : public ZORInterface<ZORISpecUpdate> {
 public:
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
};

using ZORISpecUpdate_var = ZORHandle<ZORISpecUpdate>;
