// How the inputs of functional features are shown: as their own description tells.
#pragma once

#include "ZORIInputDescriptionProAdapter.h"

class ZOREInputDescriptionProFMAdpt : public ZORIInputDescriptionProAdapter {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
