// Tells which feature is to become current after a functional specification was pasted: the one that
// TrevalonServices::GetInWorkObjectAfterInsertion finds. Applications derive from this class to tell another
// one. This host never asks.
#pragma once

#include "ZORICCPInfoAdapter.h"

class ZORECCPInfoFuncSpecAdpt : public ZORICCPInfoAdapter {
 public:
  int CanBeInWorkAfterCCP() override { return 1; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override;
};
