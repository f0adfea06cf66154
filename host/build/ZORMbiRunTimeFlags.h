// What this host does beside the plain build.
#pragma once

#include "HResult.h"

struct ZORMbiRunTimeFlags {
  // Whether selections are found again by geometry after an upgrade.
  static inline const ZORBoolean MBI_GEOM_REROUT_ON_UPGRADE = FALSE;
};
