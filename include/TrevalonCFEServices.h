// Elements of combining shapes (CFE), one for each operand.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIFunctionalSpecification;

class TrevalonCFEServices {
 public:
  // Whether a functional specification owns the element, and which.
  static HRESULT IsInternalCFE(ZORBaseUnknown* cfe, ZORBoolean& isInternal,
                               ZORIFunctionalSpecification** specification = nullptr);
};
