// Host base of ZORIInputDescriptionPro, without an answer of its own.
#pragma once

#include "ZORIInputDescriptionPro.h"

class ZORIInputDescriptionProAdapter : public ZORIInputDescriptionPro {
 public:
  HRESULT VisualizeMyInputs() override { return E_NOTIMPL; }
  HRESULT ModifyInputsVisibilityStatus() override { return E_NOTIMPL; }
};
