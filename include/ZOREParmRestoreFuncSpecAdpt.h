// After a document was loaded, each attribute that a functional specification exposes has its parameter
// again.
#pragma once

#include "ZORIParmRestore.h"

class ZOREParmRestoreFuncSpecAdpt : public ZORIParmRestore {
 public:
  HRESULT Restore() override;
};
