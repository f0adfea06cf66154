// Moves a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORMathTransformation;

// Both operations may raise a ZORError.
class ZORIMove : public ZORInterface<ZORIMove> {
 public:
  virtual HRESULT Move(const ZORMathTransformation& transformation) = 0;
  // The features that move along with this one.
  virtual ZORListValZORBaseUnknown_var GetMovable() = 0;
};

using ZORIMove_var = ZORHandle<ZORIMove>;
