// Geometric kind of a functional feature with geometry: the derived class says yes to what it is, whatever
// its result holds at the moment.
#pragma once

#include "ZORMf3DBehaviorImpl.h"

class ZOREMf3DBehaviorFM3DGeomAdpt : public ZORMf3DBehaviorImpl {
 public:
  HRESULT IsASolid() override { return E_FAIL; }
  HRESULT IsAShape() override { return E_FAIL; }
  HRESULT IsADatum() override { return E_FAIL; }
};
