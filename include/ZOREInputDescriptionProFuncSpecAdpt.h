// Tells who describes the inputs of a functional specification when they are shown. In an ordered geometrical
// set, this is the functional body. In a geometrical set without order, it is the specification itself.
#pragma once

#include "ZOREInputDescriptionProFMAdpt.h"

class ZOREInputDescriptionProFuncSpecAdpt : public ZOREInputDescriptionProFMAdpt {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
