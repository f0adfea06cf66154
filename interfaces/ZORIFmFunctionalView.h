// Puts a feature under a functional set.
#pragma once

#include "ZORInterface.h"

class ZORIFmFunctionalView : public ZORInterface<ZORIFmFunctionalView> {
 public:
  // Does nothing, with S_OK, when the target is no functional set. May raise.
  virtual HRESULT AddToFunctionalSet(ZORBaseUnknown* targetSet, ZORBoolean flag) = 0;
};

using ZORIFmFunctionalView_var = ZORHandle<ZORIFmFunctionalView>;
