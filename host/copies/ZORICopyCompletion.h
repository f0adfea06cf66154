// Lets a library do what is left to do once all copies are complete, such as what depends on their order. The
// host calls it on the container in which the copies lie.
#pragma once

#include "ZORInterface.h"

class ZORBaseUnknown_Associations;

class ZORICopyCompletion : public ZORInterface<ZORICopyCompletion> {
 public:
  virtual void CompleteCopies(const ZORBaseUnknown_Associations& copied) = 0;
};

using ZORICopyCompletion_var = ZORHandle<ZORICopyCompletion>;
