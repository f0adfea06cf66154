// Parameters of a feature.
#pragma once

#include "ZORLists.h"

class ZORSpec {
 public:
  // The parameters that the user put under the feature.
  static ZORListValZORBaseUnknown_var GetListParm(ZORBaseUnknown* feature);
};

// The parameters that stand for attributes of the feature: for those that it exposes, and for others whose
// parameter was made before.
ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature);
