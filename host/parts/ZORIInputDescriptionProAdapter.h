// Host base of ZORIInputDescriptionPro. A derived class has to write GetFinalInputDescription; the other
// operations answer E_NOTIMPL by default.
#pragma once

#include "ZORIInputDescriptionPro.h"

class ZORIInputDescriptionProAdapter : public ZORIInputDescriptionPro {
 public:
  HRESULT VisualizeMyInputs() override { return E_NOTIMPL; }
  HRESULT ModifyInputsVisibilityStatus() override { return E_NOTIMPL; }
};
