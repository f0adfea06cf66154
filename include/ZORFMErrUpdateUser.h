// An update error of an application's own kind, which it makes in CreateApplicativeUpdateError of
// ZORIMbiErrorMngt.
#pragma once

#include "ZORMbiErrUpdate.h"

class ZORFMErrUpdateUser : public ZORErrorClass<ZORFMErrUpdateUser, ZORMbiErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
