#include "ZORESpecObjectQORGeomFmAdpt.h"

#include "UpdateInTransaction.h"

int ZORESpecObjectQORGeomFmAdpt::Update(ZORBaseUnknown_var context) {
  return UpdateInTransaction(this, [&] { return ZORMf3DGeometricalElement::Update(context); });
}
