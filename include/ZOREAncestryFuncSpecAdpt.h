// The elements that a functional specification is built from.
#pragma once

#include "ZOREAncestryFMAdpt.h"

class ZOREAncestryFuncSpecAdpt : public ZOREAncestryFMAdpt {
 public:
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override;
};
