// A feature that the host's move command can move.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORMathTransformation;

// Both may raise a host error.
class ZORIMove : public ZORInterface<ZORIMove> {
 public:
  virtual HRESULT Move(const ZORMathTransformation& transformation) = 0;
  // What moves along.
  virtual ZORListValZORBaseUnknown_var GetMovable() = 0;
};

using ZORIMove_var = ZORHandle<ZORIMove>;
