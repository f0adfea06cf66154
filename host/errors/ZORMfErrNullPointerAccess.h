// For a null argument that must not be null.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrNullPointerAccess : public ZORErrorClass<ZORMfErrNullPointerAccess, ZORError> {
 public:
  explicit ZORMfErrNullPointerAccess(const char* argumentName) { SetNLSParameters(1, argumentName); }
};
