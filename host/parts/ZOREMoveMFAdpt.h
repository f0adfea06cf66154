// Host base of features that move: a feature without geometry of its own moves its children.
#pragma once

#include "ZORIMove.h"

class ZOREMoveMFAdpt : public ZORIMove {
 public:
  HRESULT Move(const ZORMathTransformation& transformation) override;
  // Lists the children that have ZORIMove. In place of a child without it, such as a set, it lists the
  // children of that child in the same way.
  ZORListValZORBaseUnknown_var GetMovable() override;
};
