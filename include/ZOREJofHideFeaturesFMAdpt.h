// The knowledge browser shows what the tree shows, and whatever has parameters to show.
#pragma once

#include "ZORIJofHideFeatures.h"

class ZOREJofHideFeaturesFMAdpt : public ZORIJofHideFeatures {
 public:
  ZORBoolean HideChild(const ZORBaseUnknown_var& child) override;
};
