// Raised when a paste finds no destination; the message is the text.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrInvalidDestination : public ZORErrorClass<ZORMfErrInvalidDestination, ZORError> {
 public:
  explicit ZORMfErrInvalidDestination(const ZORUnicodeString& text) { SetNLSParameters(1, text); }
};
