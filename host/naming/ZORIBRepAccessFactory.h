// Answered by the containers of kept selections: forgets what is cached for transient ones. May raise.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBrpRoot;

class ZORIBRepAccessFactory : public ZORInterface<ZORIBRepAccessFactory> {
 public:
  virtual HRESULT RemoveBRepAccesses(const ZORListValZORBaseUnknown_var& accesses) = 0;
  virtual HRESULT UnsetAllBRepAccess() = 0;
  // Only the selections of one scope or graph.
  virtual HRESULT UnsetBRepAccesses(ZORBrpRoot* scopeOrGraph) = 0;
};
using ZORIBRepAccessFactory_var = ZORHandle<ZORIBRepAccessFactory>;
