// What the host asks of every feature, such as its update, for surfacic boolean operations of combining
// shapes.
#include "GeometryInterfaces.h"
#include "ZORESpecObjectQORGeomFmAdpt.h"

class ZORESpecObjectBooleanOperationQORGeomCFS
    : public ZORExtension<ZORESpecObjectBooleanOperationQORGeomCFS, ZORESpecObjectQORGeomFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORMf3DGeometricalElement::MetaObject, {"BooleanOperationQORGeomCFS"}};
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectBooleanOperationQORGeomCFS)
