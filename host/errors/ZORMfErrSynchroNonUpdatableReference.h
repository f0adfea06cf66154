// For a synchronization whose source is in error itself. Parameters: names of source and target, or none.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrSynchroNonUpdatableReference
    : public ZORErrorClass<ZORMfErrSynchroNonUpdatableReference, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
