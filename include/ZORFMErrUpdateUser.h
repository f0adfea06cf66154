// An update error that an application makes itself, in CreateApplicativeUpdateError of ZORIMbiErrorMngt.
#pragma once

#include "ZORMbiErrUpdate.h"

class ZORFMErrUpdateUser : public ZORErrorClass<ZORFMErrUpdateUser, ZORMbiErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
