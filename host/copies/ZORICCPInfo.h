// Tells whether a pasted feature may become the part's current feature. This host never asks.
#pragma once

#include "ZORISpecObject.h"

class ZORICCPInfo : public ZORInterface<ZORICCPInfo> {
 public:
  // 1: the pasted feature may become the current one.
  virtual int CanBeInWorkAfterCCP() = 0;
  // Answers S_FALSE with the feature that is to become the current one, or E_FAIL when there is none.
  virtual HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) = 0;
};

using ZORICCPInfo_var = ZORHandle<ZORICCPInfo>;
