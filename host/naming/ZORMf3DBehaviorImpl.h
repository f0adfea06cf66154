// Geometric kind read from the feature's result; without one the type tells it.
#pragma once

#include "ZORMf3DBehaviorAdapter.h"

class ZORMf3DBehaviorImpl : public ZORExtension<ZORMf3DBehaviorImpl, ZORMf3DBehaviorAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORMf3DBehaviorAdapter::MetaObject, {"GeometricalElement3D"}};

  HRESULT IsASolid() override;
  HRESULT IsAShape() override;
  HRESULT IsADatum() override;
};
