// How the inputs of a feature are shown.
#pragma once

#include "ZORIInputDescription.h"

class ZORIInputDescriptionPro : public ZORInterface<ZORIInputDescriptionPro> {
 public:
  virtual HRESULT VisualizeMyInputs() = 0;
  virtual HRESULT ModifyInputsVisibilityStatus() = 0;
  // Gives the description to show. S_FALSE and null mean that the feature's own description is shown.
  virtual HRESULT GetFinalInputDescription(ZORIInputDescription** description) const = 0;
};

using ZORIInputDescriptionPro_var = ZORHandle<ZORIInputDescriptionPro>;
