// Ghost status of functional elements, kept in the internal status of the feature. By default an element
// can't be a ghost. For elements that can, a derived class overrides GetGhostStatus and SetGhostStatus, and
// calls GetGhostStatus0 and SetGhostStatus0 there. It also overrides ManageGhostModification0, which
// SetGhostStatus0 calls when the status has changed. Sets override GetAllAggregatedElementGhostStatus in the
// same way.
#pragma once

#include "ZORIFmGhostStatus.h"

class ZOREFmGhostStatusFmAdpt : public ZORIFmGhostStatus {
 public:
  HRESULT GetGhostStatus(ZORBoolean& ghost) const override;
  HRESULT SetGhostStatus(ZORBoolean ghost) override;
  HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const override;
  HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) override;

  HRESULT GetGhostStatus0(ZORBoolean& ghost) const;
  HRESULT SetGhostStatus0(ZORBaseUnknown* element, ZORBoolean ghost, ZORBoolean markNotUpToDate);
  HRESULT GetAllAggregatedElementGhostStatus0(ZORBaseUnknown* element,
                                              FMAllAggregatedElementGhostStatus& status) const;
};
