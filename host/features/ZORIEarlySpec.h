// Lets an instance follow another feature as its reference. No feature of this host has this interface.
#pragma once

#include "ZORInterface.h"

class ZORIEarlySpec : public ZORInterface<ZORIEarlySpec> {
 public:
  virtual HRESULT ChangeEarlyRef(const ZORBaseUnknown_var& reference, int mode) = 0;
};

using ZORIEarlySpec_var = ZORHandle<ZORIEarlySpec>;
