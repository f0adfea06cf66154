// Fault in the software, found by the build infrastructure or by a library.
#pragma once

#include "ZORInternalError.h"

class ZORMbiInternalError : public ZORErrorClass<ZORMbiInternalError, ZORInternalError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
