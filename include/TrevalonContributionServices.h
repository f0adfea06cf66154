// Contributions of functional specifications to combining shapes. `mode`: bits of ZORFmManageContribution.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonContributionServices {
 public:
  // Whether the specification's own contributions are meant.
  static HRESULT HasBasicContributionToManage(ZORBaseUnknown* element, unsigned int mode, ZORBoolean& has);
  static HRESULT HasContributionInInternalCFE(ZORBaseUnknown* element, ZORBoolean& has);
};
