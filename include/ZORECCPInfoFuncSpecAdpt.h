// Tells which feature becomes current after a functional specification was pasted: the one that
// TrevalonServices::GetInWorkObjectAfterInsertion finds. Applications derive from this class to tell another
// one.
#pragma once

#include "ZORICCPInfoAdapter.h"

class ZORECCPInfoFuncSpecAdpt : public ZORICCPInfoAdapter {
 public:
  int CanBeInWorkAfterCCP() override { return 1; }
  HRESULT CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) override;
};
