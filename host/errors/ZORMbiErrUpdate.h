// Plain update error of the build infrastructure. Gives no bodies on error.
#pragma once

#include "ZORMfErrUpdate.h"

class ZORMbiErrUpdate : public ZORErrorClass<ZORMbiErrUpdate, ZORMfErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // New error of the same class with the same information, owned by the caller.
  virtual HRESULT Clone(ZORMbiErrUpdate** copy);
  // Copies type, code and place onto the other, and what it lacks of the rest.
  virtual void ManageInfoError(ZORMbiErrUpdate* copy);
};
