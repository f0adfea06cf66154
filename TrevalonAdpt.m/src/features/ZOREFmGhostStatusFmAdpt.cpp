#include "ZOREFmGhostStatusFmAdpt.h"

#include "ArgumentError.h"
#include "GhostMark.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "ZORAllShown.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIMmiPartUpdateRegister.h"

namespace {

// Has the part update an elementary specification that is hidden. Usually the combining shape doesn't update
// it any more, so that imports from the body would miss its changes.
void LetThePartUpdate(ZORBaseUnknown* elementary) {
  const ZORIMmiPartUpdateRegister_var part(PartOf(elementary));
  if (part) part->Register(ZORISpecObject_var(elementary));
}

}  // namespace

HRESULT ZOREFmGhostStatusFmAdpt::GetGhostStatus(ZORBoolean& ghost) const {
  ghost = TRUE;  // as whenever the state can't be read: callers go by the return code
  return E_NOTIMPL;
}

HRESULT ZOREFmGhostStatusFmAdpt::SetGhostStatus(ZORBoolean) { return E_NOTIMPL; }

HRESULT ZOREFmGhostStatusFmAdpt::GetAllAggregatedElementGhostStatus(
    FMAllAggregatedElementGhostStatus& status) const {
  status = FMAllAggregatedElementGhostStatus_NoGhost;
  return E_NOTIMPL;
}

HRESULT ZOREFmGhostStatusFmAdpt::ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean) {
  return element ? E_NOTIMPL : E_INVALIDARG;
}

HRESULT ZOREFmGhostStatusFmAdpt::GetGhostStatus0(ZORBoolean& ghost) const {
  ghost = TRUE;
  unsigned int status = 0;
  const HRESULT code = TrevalonInternalStatusServices::GetInternalStatus(GetImpl(), status);
  // While a ZORAllShown is in use for the body, nothing in it counts as hidden. Imports make one when they
  // take something from the body.
  if (Succeeded(code)) ghost = HasFlags(status, status_bit::Ghost) && !ZORAllShown::Includes(GetImpl());
  return code;
}

HRESULT ZOREFmGhostStatusFmAdpt::SetGhostStatus0(ZORBaseUnknown* element, ZORBoolean ghost,
                                                 ZORBoolean markNotUpToDate) {
  if (!element) return ArgumentError();
  // Decides anew whether changes of the element build its contributions again.
  const unsigned int link =
      ghost ? ZORFmOptimizeLinkContributionToFRTCMode_Ghost : ZORFmOptimizeLinkContributionToFRTCMode_UnGhost;
  if (Failed(TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(element, nullptr,
                                                                                       link))) {
    return E_FAIL;
  }
  const HRESULT switched =
      TrevalonInternalStatusServices::ForceInternalStatusBit(element, status_bit::Ghost, ghost);
  if (switched != S_OK) return switched == S_FALSE ? S_FALSE : E_FAIL;  // S_FALSE: nothing has changed
  if (ghost && ZORIElementaryFunctionalSpecification_var(element)) LetThePartUpdate(element);
  if (markNotUpToDate && Failed(TrevalonBasicServices::SwapNotUpToDate(element))) return E_FAIL;
  return ManageGhostModification0(element, ghost);
}

HRESULT ZOREFmGhostStatusFmAdpt::GetAllAggregatedElementGhostStatus0(
    ZORBaseUnknown* element, FMAllAggregatedElementGhostStatus& status) const {
  return element ? ReadGhostMark(element, status) : E_INVALIDARG;
}
