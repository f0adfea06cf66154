// Tells who describes the inputs of a functional specification when they are shown. Usually, this is the
// specification itself. In an ordered geometrical set, a functional body that has a ZORIInputDescription does
// it instead.
#pragma once

#include "ZOREInputDescriptionProFMAdpt.h"

class ZOREInputDescriptionProFuncSpecAdpt : public ZOREInputDescriptionProFMAdpt {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
