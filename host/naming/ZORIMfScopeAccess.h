// Gives access to the result of a feature with its names (the scope). Every geometric feature answers it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBrpScope;

class ZORIMfScopeAccess : public ZORInterface<ZORIMfScopeAccess> {
 public:
  // The present scope; null without result. The caller doesn't release it.
  virtual ZORBrpScope* GetScope() = 0;
  // Gives this feature the same result as `geometry` has; null on failure. May raise an error.
  virtual ZORBrpScope* CreateScopeAndNodes(const ZORISpecObject_var& geometry) = 0;
  // Deletes the result that this feature itself holds, with its names. May raise an error.
  virtual void DeleteScope() = 0;
};
using ZORIMfScopeAccess_var = ZORHandle<ZORIMfScopeAccess>;
