// Does what is left to do once all copies are complete, such as what depends on their order. The host asks
// the container into which they were copied. It has no class for this itself: libraries may have one.
#pragma once

#include "ZORInterface.h"

class ZORBaseUnknown_Associations;

class ZORICopyCompletion : public ZORInterface<ZORICopyCompletion> {
 public:
  virtual void CompleteCopies(const ZORBaseUnknown_Associations& copied) = 0;
};

using ZORICopyCompletion_var = ZORHandle<ZORICopyCompletion>;
