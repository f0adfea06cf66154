// Tells the knowledge browser which children of a feature not to show. This host has no such browser.
#pragma once

#include "ZORInterface.h"

class ZORIJofHideFeatures : public ZORInterface<ZORIJofHideFeatures> {
 public:
  virtual ZORBoolean HideChild(const ZORBaseUnknown_var& child) = 0;
};

using ZORIJofHideFeatures_var = ZORHandle<ZORIJofHideFeatures>;
