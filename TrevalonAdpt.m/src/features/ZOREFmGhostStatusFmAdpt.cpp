#include "ZOREFmGhostStatusFmAdpt.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "InternalStatusBits.h"
#include "TrevalonInternalStatusServices.h"

HRESULT ZOREFmGhostStatusFmAdpt::GetGhostStatus(ZORBoolean& ghost) const {
  ghost = TRUE;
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
  if (Succeeded(code)) ghost = HasFlags(status, status_bit::Ghost);
  return code;
}

HRESULT ZOREFmGhostStatusFmAdpt::GetAllAggregatedElementGhostStatus0(
    ZORBaseUnknown* element, FMAllAggregatedElementGhostStatus& status) const {
  if (!element) return E_INVALIDARG;
  status = FMAllAggregatedElementGhostStatus_NoGhost;
  unsigned int bits = 0;
  const HRESULT code = TrevalonInternalStatusServices::GetInternalStatus(element, bits);
  if (Failed(code)) return code;
  if (HasFlags(bits, status_bit::AllGhost)) {
    status = FMAllAggregatedElementGhostStatus_Ghost;
  } else if (HasFlags(bits, status_bit::MixedGhost)) {
    status = FMAllAggregatedElementGhostStatus_Mixed;
  }
  return code;
}
