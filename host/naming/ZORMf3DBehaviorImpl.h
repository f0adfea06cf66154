// Tells whether a feature is a solid or a shape by its result or, without result, by its type.
#pragma once

#include "ZORMf3DBehaviorAdapter.h"

class ZORMf3DBehaviorImpl : public ZORExtension<ZORMf3DBehaviorImpl, ZORMf3DBehaviorAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORMf3DBehaviorAdapter::MetaObject, {"GeometricalElement3D"}};

  HRESULT IsASolid() override;
  HRESULT IsAShape() override;
  HRESULT IsADatum() override;
};
