// Under functional specifications, the knowledge browser shows what the tree shows, and features of which the
// tree shows only the parameters. Applications override HideChild to hide more.
#pragma once

#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesFuncSpecAdpt
    : public ZORExtension<ZOREJofHideFeaturesFuncSpecAdpt, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIJofHideFeatures::MetaObject, {"FunctionalSpecification"}};
};
