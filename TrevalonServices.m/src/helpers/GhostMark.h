// The mark that tells whether all specifications of a functional set are ghosts, some, or none. Global ones
// don't count, as they never become ghosts. The mark of a root set stands on its functional body. Bodies
// without result and bodies of the old form have no mark.
#pragma once

#include "Flags.h"
#include "InternalStatusBits.h"
#include "TrevalonInternalStatusServices.h"
#include "ZORIFmGhostStatus.h"

using GhostMark = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus;

inline GhostMark GhostMarkIn(unsigned int bits) {
  if (HasFlags(bits, status_bit::AllGhost)) return ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost;
  return HasFlags(bits, status_bit::MixedGhost)
             ? ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed
             : ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
}

inline HRESULT ReadGhostMark(ZORBaseUnknown* set, GhostMark& mark) {
  unsigned int bits = 0;
  const HRESULT code = TrevalonInternalStatusServices::GetInternalStatus(set, bits);
  mark = GhostMarkIn(bits);
  return code;
}

// S_FALSE when the set has this mark already.
inline HRESULT WriteGhostMark(ZORBaseUnknown* set, GhostMark mark) {
  unsigned int bits = 0;
  if (Failed(TrevalonInternalStatusServices::GetInternalStatus(set, bits))) return E_FAIL;
  if (GhostMarkIn(bits) == mark) return S_FALSE;
  bits &= ~(status_bit::AllGhost | status_bit::MixedGhost);
  if (mark == ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Ghost) bits |= status_bit::AllGhost;
  if (mark == ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed) bits |= status_bit::MixedGhost;
  return TrevalonInternalStatusServices::SetInternalStatus(set, bits) == S_OK ? S_OK : E_FAIL;
}
