// Removal of a feature with geometry: its result goes with it.
#pragma once

#include "ZORSpecLifeCycleObjectExt.h"

class ZORMfLifeCycleObjectAdapter
    : public ZORExtension<ZORMfLifeCycleObjectAdapter, ZORSpecLifeCycleObjectExt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORSpecLifeCycleObjectExt::MetaObject, {"GeometricalElement3D"}};

  void remove(int closing) override;
};
