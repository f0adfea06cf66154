// Host base of features that move: a feature without geometry of its own moves its children.
#pragma once

#include "ZORIMove.h"

class ZOREMoveMFAdpt : public ZORIMove {
 public:
  HRESULT Move(const ZORMathTransformation& transformation) override;
  // Lists the children that can move. In place of a child that can't, such as a set, it lists what can move
  // inside that child.
  ZORListValZORBaseUnknown_var GetMovable() override;
};
