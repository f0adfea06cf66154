// Puts a feature under a functional set.
#pragma once

#include "ZORInterface.h"

class ZORIFmFunctionalView : public ZORInterface<ZORIFmFunctionalView> {
 public:
  // Without `flag`, the feature always goes into the target set. With `flag`, it goes into the set where the
  // designer works, if this lies in the target set, and a global specification goes into the root set. Does
  // nothing, with S_OK, when the target is no functional set. May raise.
  virtual HRESULT AddToFunctionalSet(ZORBaseUnknown* targetSet, ZORBoolean flag) = 0;
};

using ZORIFmFunctionalView_var = ZORHandle<ZORIFmFunctionalView>;
