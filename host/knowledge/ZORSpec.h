// Parameters of a feature.
#pragma once

#include "ZORLists.h"

class ZORSpec {
 public:
  // Those that the user put under it.
  static ZORListValZORBaseUnknown_var GetListParm(ZORBaseUnknown* feature);
};

// Those that stand for its attributes: all that it exposes, and others that were asked for before.
ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature);
