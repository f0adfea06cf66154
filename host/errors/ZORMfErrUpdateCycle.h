// Update error of features that need each other in a circle.
#pragma once

#include "ZORMfErrUpdate.h"

class ZORMfErrUpdateCycle : public ZORErrorClass<ZORMfErrUpdateCycle, ZORMfErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
