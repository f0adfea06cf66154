// Events of a parameter.
#pragma once

#include "ZORInterface.h"

class ZORIParmEvents : public ZORInterface<ZORIParmEvents> {
 public:
  // The event that the parameter publishes, with a ZORParmNotification, whenever its value has changed,
  // whoever wrote it, and only then.
  virtual const char* GetValueChangedEvent() = 0;
};

using ZORIParmEvents_var = ZORHandle<ZORIParmEvents>;
