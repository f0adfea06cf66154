// Base for copying, pasting and deleting functional features; see FunctionalCCP.h.
#pragma once

#include "FunctionalCCP.h"

class ZORECutAndPastableFMAdpt : public FunctionalCCP<ObjectCCP_SPEC> {
 public:
  // Both steps also drop what the user interface has cached about the feature.
  int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override;
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets) override;
};
