// Raised by the use of a null handle.
#pragma once

#include "ZORErrorClass.h"

class ZORNullHandleError : public ZORErrorClass<ZORNullHandleError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
