// Host default of ZORICCPInfo: what was pasted doesn't become current.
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
