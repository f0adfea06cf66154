// Parameters of a feature, as they exist already.
#pragma once

#include "ZORLists.h"

class ZORSpec {
 public:
  // Those that the user put under it.
  static ZORListValZORBaseUnknown_var GetListParm(ZORBaseUnknown* feature);
};

// Those that stand for its attributes.
ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature);
