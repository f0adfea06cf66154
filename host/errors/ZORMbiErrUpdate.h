// Plain update error of the build infrastructure. Gives no bodies on error.
#pragma once

#include "ZORMfErrUpdate.h"

class ZORMbiErrUpdate : public ZORErrorClass<ZORMbiErrUpdate, ZORMfErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // New error of the same class with the same information, owned by the caller.
  virtual HRESULT Clone(ZORMbiErrUpdate** copy);
  // Copies type, code, place, parameters, diagnostic and features onto the other.
  virtual void ManageInfoError(ZORMbiErrUpdate* copy);
};
