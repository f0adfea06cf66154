// Copy-paste error. Its one parameter is the whole text.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrCCP : public ZORErrorClass<ZORMfErrCCP, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
