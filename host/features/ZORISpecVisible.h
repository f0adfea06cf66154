// Visibility of a feature in the tree, as its father tells it.
#pragma once

#include "ZORInterface.h"

class ZORISpecVisible : public ZORInterface<ZORISpecVisible> {
 public:
  // The feature itself, or the nearest shown ancestor of a hidden one.
  virtual HRESULT GetVisibleFeature(int option, ZORBaseUnknown*& shown) = 0;
  // 0 shown, 1 hidden, 2 hidden but its parameters are shown.
  virtual int GetVisibilityStatus(int option) = 0;
};

using ZORISpecVisible_var = ZORHandle<ZORISpecVisible>;
