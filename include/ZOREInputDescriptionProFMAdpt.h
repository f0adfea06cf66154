// How the inputs of functional features are shown. By default this isn't told: E_NOTIMPL.
#pragma once

#include "ZORIInputDescriptionProAdapter.h"

class ZOREInputDescriptionProFMAdpt : public ZORIInputDescriptionProAdapter {
 public:
  HRESULT GetFinalInputDescription(ZORIInputDescription** description) const override;
};
