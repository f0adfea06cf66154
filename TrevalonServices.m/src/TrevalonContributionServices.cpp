#include "TrevalonContributionServices.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "ZORFmManageContribution.h"

HRESULT TrevalonContributionServices::HasBasicContributionToManage(ZORBaseUnknown* element, unsigned int mode,
                                                                   ZORBoolean& has) {
  has = FALSE;
  if (!element) return ArgumentError();
  if (HasFlags(mode,
               ZORFmManageContribution_InternalFunctionalElement | ZORFmManageContribution_InInternalCFE)) {
    return HasContributionInInternalCFE(element, has);
  }
  has = HasFlags(mode, ZORFmManageContribution_All) || HasFlags(mode, ZORFmManageContribution_Basic);
  return S_OK;
}
