// Error about wrong input.
#pragma once

#include "ZORErrorClass.h"

class ZORInputError : public ZORErrorClass<ZORInputError, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
