// How surfacic features of combining shapes behave as features: their update runs inside an update
// transaction. Applications derive from it for their own surfacic types.
#pragma once

#include "ZORMf3DGeometricalElement.h"

class ZORESpecObjectQORGeomFmAdpt : public ZORMf3DGeometricalElement {
 public:
  int Update(ZORBaseUnknown_var context) override;
};
