// Geometric kind of surfacic functional results: a shape that counts as a datum (isolated geometry).
#include "ZOREMf3DBehaviorFM3DGeomAdpt.h"

class ZOREMf3DBehaviorFuncQORGeom
    : public ZORExtension<ZOREMf3DBehaviorFuncQORGeom, ZOREMf3DBehaviorFM3DGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMf3DBehavior::MetaObject, {"FunctionalQORGeom", "MainFunctionalSetQORGeom"}};

  HRESULT IsAShape() override { return S_OK; }
  HRESULT IsADatum() override { return S_OK; }
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncQORGeom)
