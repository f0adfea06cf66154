// Operator that makes a body: run once, then released.
#pragma once

#include "ZORGeometryLists.h"

class ZORTopOperator : public virtual ZORBaseUnknown {
 public:
  // Not 0 when the body was made. Raises ZORTopOpInError on faulty input.
  virtual int Run() = 0;
  virtual ZORBody_var GetResult() = 0;
};
