// Update error of applications.
#pragma once

#include "ZORMbiErrUpdate.h"

class ZORFMErrUpdateUser : public ZORErrorClass<ZORFMErrUpdateUser, ZORMbiErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
