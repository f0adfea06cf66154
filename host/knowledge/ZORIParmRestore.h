// Called by the host after a document was loaded and before it lists parameters, and by the library after a
// paste.
#pragma once

#include "ZORInterface.h"

class ZORIParmRestore : public ZORInterface<ZORIParmRestore> {
 public:
  // Gives each exposed attribute its parameter again.
  virtual HRESULT Restore() = 0;
};

using ZORIParmRestore_var = ZORHandle<ZORIParmRestore>;
