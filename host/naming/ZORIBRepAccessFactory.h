// Forgets what is cached for selections that only last for the moment. Answered by the feature containers of
// documents. May raise an error.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBrpRoot;

class ZORIBRepAccessFactory : public ZORInterface<ZORIBRepAccessFactory> {
 public:
  virtual HRESULT RemoveBRepAccesses(const ZORListValZORBaseUnknown_var& accesses) = 0;
  virtual HRESULT UnsetAllBRepAccess() = 0;
  // Forgets only what belongs to one scope or graph.
  virtual HRESULT UnsetBRepAccesses(ZORBrpRoot* scopeOrGraph) = 0;
};
using ZORIBRepAccessFactory_var = ZORHandle<ZORIBRepAccessFactory>;
