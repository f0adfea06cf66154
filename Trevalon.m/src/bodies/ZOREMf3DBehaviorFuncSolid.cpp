// Geometric kind of functional results for solids: a solid that counts as a datum (isolated geometry).
#include "ZOREMf3DBehaviorFM3DGeomAdpt.h"

class ZOREMf3DBehaviorFuncSolid
    : public ZORExtension<ZOREMf3DBehaviorFuncSolid, ZOREMf3DBehaviorFM3DGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMf3DBehavior::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid"}};

  HRESULT IsASolid() override { return S_OK; }
  HRESULT IsADatum() override { return S_OK; }
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorFuncSolid)
