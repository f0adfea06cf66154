// Whether a pasted feature may become the current one. This host doesn't ask.
#pragma once

#include "ZORISpecObject.h"

class ZORICCPInfo : public ZORInterface<ZORICCPInfo> {
 public:
  // 1: the pasted feature may become the current one.
  virtual int CanBeInWorkAfterCCP() = 0;
  // Answers S_FALSE with another feature that is to become the current one in its place, or E_FAIL when there
  // is none.
  virtual HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) = 0;
};

using ZORICCPInfo_var = ZORHandle<ZORICCPInfo>;
