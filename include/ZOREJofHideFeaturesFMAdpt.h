// Tells which features the knowledge browser hides: those that the tree hides, too. It shows a feature even
// if the tree shows only the parameters of this feature.
#pragma once

#include "ZORIJofHideFeatures.h"

class ZOREJofHideFeaturesFMAdpt : public ZORIJofHideFeatures {
 public:
  ZORBoolean HideChild(const ZORBaseUnknown_var& child) override;
};
