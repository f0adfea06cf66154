// Visibility of a feature in the tree.
#pragma once

#include "ZORInterface.h"

class ZORISpecVisible : public ZORInterface<ZORISpecVisible> {
 public:
  // The feature itself, or the nearest shown ancestor of a hidden one.
  virtual HRESULT GetVisibleFeature(int option, ZORBaseUnknown*& shown) = 0;
  // Returns 0 when the father shows the feature, 1 when he hides it, and 2 when he shows only its parameters.
  virtual int GetVisibilityStatus(int option) = 0;
};

using ZORISpecVisible_var = ZORHandle<ZORISpecVisible>;
