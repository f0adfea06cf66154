// How the inputs of functional specifications are shown: in an ordered set as the functional body describes
// them, in a plain one as their own description does.
#pragma once

#include "ZOREInputDescriptionProFMAdpt.h"

class ZOREInputDescriptionProFuncSpecAdpt : public ZOREInputDescriptionProFMAdpt {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
