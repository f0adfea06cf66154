// Events of a feature, and subscriptions to events of others.
#pragma once

#include "ZORInterface.h"
#include "ZORNotification.h"

class ZORISpecEvents : public ZORInterface<ZORISpecEvents> {
 public:
  // Names of the events published when the feature is deleted or changed.
  virtual const char* GetDeleteEvent() = 0;
  virtual const char* GetModifyEvent() = 0;
  // Subscribes to an event of the publisher. If `method` is a member function, it is called on the object
  // that serves the named interface on this feature. The subscription ends by itself when the feature or the
  // publisher is deleted.
  virtual HRESULT AddSubscription(ZORBaseUnknown* publisher, const char* event, ZORCallbackMethod method,
                                  const char* interfaceName, void* subscriberData) = 0;
};

using ZORISpecEvents_var = ZORHandle<ZORISpecEvents>;
