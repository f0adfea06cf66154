// Puts a feature under a functional set.
#pragma once

#include "ZORInterface.h"

class ZORIFmFunctionalView : public ZORInterface<ZORIFmFunctionalView> {
 public:
  // Puts the feature into the target set. With `flag`, it may go elsewhere: a global specification into the
  // root set, any other feature into the set where the designer works, if this lies in the target set. Does
  // nothing, with S_OK, when the target is no functional set. May raise.
  virtual HRESULT AddToFunctionalSet(ZORBaseUnknown* targetSet, ZORBoolean flag) = 0;
};

using ZORIFmFunctionalView_var = ZORHandle<ZORIFmFunctionalView>;
