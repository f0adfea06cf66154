// What the knowledge browser shows under functional specifications: the same as under all functional
// features. Applications override HideChild to hide more.
#pragma once

#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesFuncSpecAdpt
    : public ZORExtension<ZOREJofHideFeaturesFuncSpecAdpt, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIJofHideFeatures::MetaObject, {"FunctionalSpecification"}};
};
