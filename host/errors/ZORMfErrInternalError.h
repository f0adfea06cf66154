// Raised by checks of the host and of libraries, which give it its text.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrInternalError : public ZORErrorClass<ZORMfErrInternalError, ZORError> {
 public:
  explicit ZORMfErrInternalError(const ZORUnicodeString& message) { SetNLSParameters(1, message); }
};
