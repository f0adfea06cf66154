// What is to become current after a functional specification was pasted: what would be current if the
// designer had just made it. Applications derive from it to tell another feature.
#pragma once

#include "ZORICCPInfoAdapter.h"

class ZORECCPInfoFuncSpecAdpt : public ZORICCPInfoAdapter {
 public:
  int CanBeInWorkAfterCCP() override { return 1; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override;
};
