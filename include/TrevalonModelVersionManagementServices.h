// Tells how the version of a model is managed: not at all.
#pragma once

#include "HResult.h"
#include "ZORFmModelVersionManagement.h"

class TrevalonModelVersionManagementServices {
 public:
  // Always gives FALSE and the mode "none", and answers S_FALSE.
  static HRESULT IsZORBackContext(ZORBoolean& isZORBack, ZORFmModelVersionManagement& mode);
};
