// Ghost status of functional specifications. What a specification holds follows when it is switched.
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
