// What is still to do once all copies are complete, as for what depends on the order of several. Asked on the
// container that they were copied into. The host answers it on none: libraries may.
#pragma once

#include "ZORInterface.h"

class ZORBaseUnknown_Associations;

class ZORICopyCompletion : public ZORInterface<ZORICopyCompletion> {
 public:
  virtual void CompleteCopies(const ZORBaseUnknown_Associations& copied) = 0;
};

using ZORICopyCompletion_var = ZORHandle<ZORICopyCompletion>;
