// Scope of a feature's result: answered by every geometric feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBrpScope;

class ZORIMfScopeAccess : public ZORInterface<ZORIMfScopeAccess> {
 public:
  // The present scope, borrowed, or null.
  virtual ZORBrpScope* GetScope() = 0;
  // Replaces the feature's scope by a copy of the geometry's; null on failure. May raise.
  virtual ZORBrpScope* CreateScopeAndNodes(const ZORISpecObject_var& geometry) = 0;
  // Drops result and names. May raise.
  virtual void DeleteScope() = 0;
};
using ZORIMfScopeAccess_var = ZORHandle<ZORIMfScopeAccess>;
