// Gives access to the update error of a feature. Every feature that can be updated implements it.
#pragma once

#include "ZORInterface.h"

class ZORMfErrUpdate;

class ZORIUpdateError : public ZORInterface<ZORIUpdateError> {
 public:
  // Puts the error on the feature; the caller keeps its reference.
  virtual void SetUpdateError(ZORMfErrUpdate* error) = 0;
  // 1 when the feature carries an update error.
  virtual int TestExistingUpdateError() = 0;
  virtual void UnsetUpdateError() = 0;
  // BuildErrorRep shows the faulty bodies in the 3D view, in place of those that it showed before.
  // UnreferenceErrorRep hides them.
  virtual void BuildErrorRep() = 0;
  virtual void UnreferenceErrorRep() = 0;
};
using ZORIUpdateError_var = ZORHandle<ZORIUpdateError>;
