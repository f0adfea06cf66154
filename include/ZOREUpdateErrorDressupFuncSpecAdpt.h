// Update errors of a dressup specification: its elementary specifications show theirs together with it, too.
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorDressupFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {
 public:
  HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const override;
};
