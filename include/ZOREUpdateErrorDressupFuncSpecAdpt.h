// Update errors of a dressup specification: its elementary specifications go along, too.
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorDressupFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {
 public:
  HRESULT GetAllImpactedFeaturesForRepGestion(ZORListValZORISpecObject_var& features) const override;
};
