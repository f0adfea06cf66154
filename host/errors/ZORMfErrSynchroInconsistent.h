// For a synchronization that has failed. Parameters: names of source and target, or none.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrSynchroInconsistent : public ZORErrorClass<ZORMfErrSynchroInconsistent, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
