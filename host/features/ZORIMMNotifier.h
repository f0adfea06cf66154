// Tells the tree that a feature in it has changed. No feature of the host has this interface.
#pragma once

#include "ZORInterface.h"

class ZORIMMNotifier : public ZORInterface<ZORIMMNotifier> {
 public:
  // Tells that the feature has changed.
  virtual HRESULT SendNotification(int zero) = 0;
  // Tells that the feature is about to be removed.
  virtual void NotifyRemoval() = 0;
};

using ZORIMMNotifier_var = ZORHandle<ZORIMMNotifier>;
