// What the knowledge browser shows under functional specifications.
#pragma once

#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesFuncSpecAdpt
    : public ZORExtension<ZOREJofHideFeaturesFuncSpecAdpt, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIJofHideFeatures::MetaObject, {"FunctionalSpecification"}};
};
