// Wrong input told with a numbered message.
#pragma once

#include "ZORInputError.h"

class ZORMbiInputError : public ZORErrorClass<ZORMbiInputError, ZORInputError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // New error of the same class with the same information, owned by the caller.
  virtual HRESULT Clone(ZORMbiInputError** copy);
  // Copies type, code and place onto the other, and the parameters unless it has its own.
  virtual void ManageInfoError(ZORMbiInputError* copy);
};
