// Internal failure of a topological operator. Unlike a ZORTopOpInError, it holds no bodies on error.
#pragma once

#include "ZORInternalError.h"

class ZORTopOpIntError : public ZORErrorClass<ZORTopOpIntError, ZORInternalError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
