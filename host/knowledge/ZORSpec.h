// Parameters of a feature.
#pragma once

#include "ZORLists.h"

class ZORSpec {
 public:
  // The parameters that the user put under the feature.
  static ZORListValZORBaseUnknown_var GetListParm(ZORBaseUnknown* feature);
};

// The parameters that stand for attributes of the feature, as far as they were made. If the feature has
// ZORIParmRestore, those of its exposed attributes are made first.
ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature);
