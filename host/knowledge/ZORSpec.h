// Parameters of a feature.
#pragma once

#include "ZORLists.h"

class ZORSpec {
 public:
  // The parameters that the user put under the feature.
  static ZORListValZORBaseUnknown_var GetListParm(ZORBaseUnknown* feature);
};

// The parameters that stand for attributes of the feature: all that it exposes, and others once asked for.
ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature);
