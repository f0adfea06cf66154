// Events of a feature, asked of its implementation object (GetImpl).
#pragma once

#include "ZORInterface.h"
#include "ZORNotification.h"

class ZORISpecEvents : public ZORInterface<ZORISpecEvents> {
 public:
  // Names of the events published when the feature is deleted or changed.
  virtual const char* GetDeleteEvent() = 0;
  virtual const char* GetModifyEvent() = 0;
  // Calls the member function, of the object that serves the interface on this feature, on each event of the
  // publisher; ends by itself with either partner.
  virtual HRESULT AddSubscription(ZORBaseUnknown* publisher, const char* event, ZORCallbackMethod method,
                                  const char* interfaceName, void* subscriberData) = 0;
};

using ZORISpecEvents_var = ZORHandle<ZORISpecEvents>;
