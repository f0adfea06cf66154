// Marks the contributions of an import as out of date, so that the solid follows, for example when the import
// was moved. A synchronisation that copies a new shape marks them itself.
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
