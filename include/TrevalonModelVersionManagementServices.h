// Tells how the version of a model is managed: not at all.
#pragma once

#include "HResult.h"
#include "ZORFmModelVersionManagement.h"

class TrevalonModelVersionManagementServices {
 public:
  // Always FALSE, without mode, and S_FALSE.
  static HRESULT IsZORBackContext(ZORBoolean& isZORBack, ZORFmModelVersionManagement& mode);
};
