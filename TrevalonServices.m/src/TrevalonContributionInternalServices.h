// Contributions, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class ZORISpecObject;

class TrevalonContributionInternalServices {
 public:
  // The result that the contribution owns, else the host's.
  static HRESULT GetContributionResultOut(ZORBaseUnknown* element, ZORISpecObject** result);
  static HRESULT IsAContribution(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
};
