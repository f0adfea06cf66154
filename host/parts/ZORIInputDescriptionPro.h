// How the inputs of a feature are shown.
#pragma once

#include "ZORIInputDescription.h"

class ZORIInputDescriptionPro : public ZORInterface<ZORIInputDescriptionPro> {
 public:
  virtual HRESULT VisualizeMyInputs() = 0;
  virtual HRESULT ModifyInputsVisibilityStatus() = 0;
  // The description shown instead of the feature's own; S_FALSE and null: its own.
  virtual HRESULT GetFinalInputDescription(ZORIInputDescription** description) const = 0;
};

using ZORIInputDescriptionPro_var = ZORHandle<ZORIInputDescriptionPro>;
