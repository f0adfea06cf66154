// Host base of features that move: a feature without geometry of its own moves its children.
#pragma once

#include "ZORIMove.h"

class ZOREMoveMFAdpt : public ZORIMove {
 public:
  HRESULT Move(const ZORMathTransformation& transformation) override;
  // The children that answer ZORIMove; for the others, such as sets, what they hold.
  ZORListValZORBaseUnknown_var GetMovable() override;
};
