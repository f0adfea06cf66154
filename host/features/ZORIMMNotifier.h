// Tells the tree of changes of a feature that it shows; no host feature answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMMNotifier : public ZORInterface<ZORIMMNotifier> {
 public:
  // The feature changed.
  virtual HRESULT SendNotification(int zero) = 0;
  // The feature is about to be removed.
  virtual void NotifyRemoval() = 0;
};

using ZORIMMNotifier_var = ZORHandle<ZORIMMNotifier>;
