// For an internal import whose link can't be made anew. The import then counts as not synchronized.
#pragma once

#include "ZORErrorClass.h"

class ZORMfErrAssociativeImportCreation : public ZORErrorClass<ZORMfErrAssociativeImportCreation, ZORError> {
 public:
  using ZORErrorClass::ZORErrorClass;
};
