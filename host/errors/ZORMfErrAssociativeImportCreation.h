// Raised by internal imports: the import then counts as not synchronized.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrAssociativeImportCreation : public ZORErrorClass<ZORMfErrAssociativeImportCreation, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
