// Puts a feature under a functional set.
#pragma once

#include "ZORInterface.h"

class ZORIFmFunctionalView : public ZORInterface<ZORIFmFunctionalView> {
 public:
  // A target that is no functional set changes nothing: S_OK. May raise.
  virtual HRESULT AddToFunctionalSet(ZORBaseUnknown* targetSet, ZORBoolean flag) = 0;
};

using ZORIFmFunctionalView_var = ZORHandle<ZORIFmFunctionalView>;
