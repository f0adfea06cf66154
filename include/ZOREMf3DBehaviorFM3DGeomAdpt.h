// Geometric kind of functional features with geometry. A derived class tells the kind of its features,
// whatever their results hold at the moment.
#pragma once

#include "ZORMf3DBehaviorImpl.h"

class ZOREMf3DBehaviorFM3DGeomAdpt : public ZORMf3DBehaviorImpl {
 public:
  HRESULT IsASolid() override { return E_FAIL; }
  HRESULT IsAShape() override { return E_FAIL; }
  HRESULT IsADatum() override { return E_FAIL; }
};
