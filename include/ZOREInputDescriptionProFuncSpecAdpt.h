// How the inputs of functional specifications are shown: right in a functional body, as the body describes
// them.
#pragma once

#include "ZOREInputDescriptionProFMAdpt.h"

class ZOREInputDescriptionProFuncSpecAdpt : public ZOREInputDescriptionProFMAdpt {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
