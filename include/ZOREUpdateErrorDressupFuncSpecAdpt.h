// Update errors of a dressup specification. The errors of its elementary specifications are shown and removed
// together with its own.
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorDressupFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {
 public:
  HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const override;
};
