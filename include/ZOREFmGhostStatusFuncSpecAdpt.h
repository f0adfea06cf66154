// Ghost status of functional specifications. When a specification is hidden or shown again, its generators
// and elementary specifications follow, but not the pieces of an import.
#pragma once

#include "ZOREFmGhostStatusFmAdpt.h"

class ZOREFmGhostStatusFuncSpecAdpt : public ZOREFmGhostStatusFmAdpt {
 public:
  HRESULT GetGhostStatus(ZORBoolean& ghost) const override;
  HRESULT SetGhostStatus(ZORBoolean ghost) override;
  HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const override;

 private:
  HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) override;
};
