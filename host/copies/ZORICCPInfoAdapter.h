// Host default of ZORICCPInfo: a pasted feature doesn't become the part's current feature.
#pragma once

#include "ZORICCPInfo.h"

class ZORICCPInfoAdapter : public ZORICCPInfo {
 public:
  int CanBeInWorkAfterCCP() override { return 0; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override {
    inWork = nullptr;
    return E_FAIL;
  }
};
