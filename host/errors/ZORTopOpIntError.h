// Internal failure of a topological operator. Gives no bodies on error.
#pragma once

#include "ZORInternalError.h"

class ZORTopOpIntError : public ZORErrorClass<ZORTopOpIntError, ZORInternalError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
