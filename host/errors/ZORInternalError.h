// Error about a fault in the software.
#pragma once

#include "ZORErrorClass.h"

class ZORInternalError : public ZORErrorClass<ZORInternalError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
