// What an import brings is only marked by itself when a new shape is copied. After any other change its
// contributions are marked here, so that the solid follows.
#pragma once

#include "ForEach.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "ZORFmSearch.h"

inline HRESULT TouchContributionsOf(ZORBaseUnknown* element) {
  ZORListValZORISpecObject_var contributions;
  if (Failed(TrevalonContributionServices::GetAllContributions(element, contributions, ZORFmSearch_Std)))
    return E_FAIL;
  return ForEach(contributions, [](ZORISpecObject& contribution) {
    return TrevalonContributionOptimLinkServices::TouchContribution(&contribution);
  });
}
