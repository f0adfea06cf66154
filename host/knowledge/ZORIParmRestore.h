// Makes the parameters that stand for attributes of a feature. The host calls Restore after a document was
// loaded, and each time before it lists these parameters. The library calls it after a paste.
#pragma once

#include "ZORInterface.h"

class ZORIParmRestore : public ZORInterface<ZORIParmRestore> {
 public:
  // Gives each exposed attribute its parameter again.
  virtual HRESULT Restore() = 0;
};

using ZORIParmRestore_var = ZORHandle<ZORIParmRestore>;
