// Geometric kind of solid results to connect.
#include "ZOREMf3DBehaviorFM3DGeomAdpt.h"

// Answers S_OK when asked whether the feature is a solid, and leaves the other questions to the
// adapter for 3D geometry.
class ZOREMf3DBehaviorFuncSolidToConnect
    : public ZORExtension<ZOREMf3DBehaviorFuncSolidToConnect, ZOREMf3DBehaviorFM3DGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMf3DBehavior::MetaObject, {"FunctionalSolidToConnect"}};

  HRESULT IsASolid() override { return S_OK; }
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncSolidToConnect)
