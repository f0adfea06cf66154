/*
 * Sorts the local specifications of functional sets into ghosts and others and sums them up in one
 * mark; the counts grow with each call of Add or AddFrom, so GetMark speaks for all that was
 * counted so far.
 */
#include "GhostCount.h"

#include "ForEach.h"
#include "IsUnder.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"

OwnedList<ZORListValZORBaseUnknown_var> LocalSpecificationsIn(ZORBaseUnknown* set) {
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  ListSpecificationsIn(set, specifications, ZORFmFuncElemType_LocalSpec);
  return specifications;
}

HRESULT GhostCount::Add(ZORBaseUnknown* specification) {
  ZORBoolean isGhost = FALSE;
  // A specification that gives no answer changes neither count.
  if (Failed(TrevalonBasicServices::IsGhost(specification, isGhost))) return E_FAIL;
  ++(isGhost ? ghosts : others);
  return S_OK;
}

HRESULT GhostCount::AddFrom(ZORBaseUnknown* set, ZORBaseUnknown* without) {
  const auto isLeftOut = [&](ZORBaseUnknown& specification) {
    return without && IsOrLiesIn(&specification, without);
  };
  return ForEach(*LocalSpecificationsIn(set), [&](ZORBaseUnknown& specification) {
    return isLeftOut(specification) ? S_OK : Add(&specification);
  });
}

GhostMark GhostCount::GetMark() const {
  // Nothing counted also means NoGhost. Otherwise 2 ghosts and 0 others give Ghost, 2 ghosts and 1
  // other give Mixed.
  if (!ghosts) return ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
  return others ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed
                : ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost;
}
