// Geometric kind of surfacic results to connect.
#include "ZOREMf3DBehaviorFM3DGeomAdpt.h"

class ZOREMf3DBehaviorFuncQORGeomToConnect
    : public ZORExtension<ZOREMf3DBehaviorFuncQORGeomToConnect, ZOREMf3DBehaviorFM3DGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMf3DBehavior::MetaObject, {"FunctionalQORGeomToConnect"}};

  HRESULT IsAShape() override { return S_OK; }
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncQORGeomToConnect)
