// Events of a parameter.
#pragma once

#include "ZORInterface.h"

class ZORIParmEvents : public ZORInterface<ZORIParmEvents> {
 public:
  // The name of an event. The parameter publishes it, with a ZORParmNotification, each time its value has
  // changed, and only then. Who wrote the value makes no difference.
  virtual const char* GetValueChangedEvent() = 0;
};

using ZORIParmEvents_var = ZORHandle<ZORIParmEvents>;
