// For a synchronization whose source is missing. Parameter: the name of the import, or none.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrSynchroMissingReference : public ZORErrorClass<ZORMfErrSynchroMissingReference, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
