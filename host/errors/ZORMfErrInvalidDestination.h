// Raised when a paste finds no destination; whoever raises it gives it its text.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrInvalidDestination : public ZORErrorClass<ZORMfErrInvalidDestination, ZORError> {
 public:
  explicit ZORMfErrInvalidDestination(const ZORUnicodeString& text) { SetNLSParameters(1, text); }
};
