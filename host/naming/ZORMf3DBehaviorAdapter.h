// Base of classes that answer ZORIMf3DBehavior. By default, a feature is of no geometric kind.
#pragma once

#include "ZORExtension.h"
#include "ZORIMf3DBehavior.h"
#include "ZORIMf3DBehavior2.h"

class ZORMf3DBehaviorAdapter
    : public ZORExtension<ZORMf3DBehaviorAdapter, ZORIMf3DBehavior, ZORIMf3DBehavior2> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject};

  HRESULT IsASolid() override { return E_FAIL; }
  HRESULT IsAShape() override { return E_FAIL; }
  HRESULT IsADatum() override { return E_FAIL; }
  HRESULT IsAVolume() override { return E_FAIL; }
};
