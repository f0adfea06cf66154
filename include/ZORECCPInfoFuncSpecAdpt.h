// Tells which feature becomes current after a functional specification was pasted. If it was pasted where the
// designer works, the current feature stays. Otherwise, the set around the copy becomes current, or the tool
// that has the result of its body. Applications derive from this class to tell another one.
#pragma once

#include "ZORICCPInfoAdapter.h"

class ZORECCPInfoFuncSpecAdpt : public ZORICCPInfoAdapter {
 public:
  int CanBeInWorkAfterCCP() override { return 1; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override;
};
