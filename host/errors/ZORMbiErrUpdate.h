// Plain update error of the build infrastructure. Unlike a ZORTopOpInError, it holds no bodies on error.
#pragma once

#include "ZORMfErrUpdate.h"

class ZORMbiErrUpdate : public ZORErrorClass<ZORMbiErrUpdate, ZORMfErrUpdate> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // New error of the same class with the same information, owned by the caller.
  virtual HRESULT Clone(ZORMbiErrUpdate** copy);
  // Copies type, return code and source place to the error `copy`, and also the text and other information
  // that `copy` lacks.
  virtual void ManageInfoError(ZORMbiErrUpdate* copy);
};
