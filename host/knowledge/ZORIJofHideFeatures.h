// Asked by the knowledge browser of a feature whose children it shows.
#pragma once

#include "ZORInterface.h"

class ZORIJofHideFeatures : public ZORInterface<ZORIJofHideFeatures> {
 public:
  virtual ZORBoolean HideChild(const ZORBaseUnknown_var& child) = 0;
};

using ZORIJofHideFeatures_var = ZORHandle<ZORIJofHideFeatures>;
