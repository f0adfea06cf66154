// Closed update cycle. The sick features are those of the cycle.
#pragma once

#include "ZORMfErrUpdate.h"

class ZORMfErrUpdateCycle : public ZORErrorClass<ZORMfErrUpdateCycle, ZORMfErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
