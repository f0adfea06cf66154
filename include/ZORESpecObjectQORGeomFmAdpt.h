// Base of surfacic features whose update runs inside an update transaction, such as the boolean operations of
// combining shapes.
#pragma once

#include "ZORMf3DGeometricalElement.h"

class ZORESpecObjectQORGeomFmAdpt : public ZORMf3DGeometricalElement {
 public:
  int Update(ZORBaseUnknown_var context) override;
};
