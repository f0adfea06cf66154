// Wrong input, found by the build infrastructure or by a library.
#pragma once

#include "ZORInputError.h"

class ZORMbiInputError : public ZORErrorClass<ZORMbiInputError, ZORInputError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // New error of the same class with the same information, owned by the caller.
  virtual HRESULT Clone(ZORMbiInputError** copy);
  // Copies type, return code and source place to the other error, and the parameters unless that one has
  // some.
  virtual void ManageInfoError(ZORMbiInputError* copy);
};
