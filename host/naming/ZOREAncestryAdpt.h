// Base for libraries that tell from which features their results were built. By default there are none.
#pragma once

#include "ZORIAncestry.h"

class ZOREAncestryAdpt : public ZORIAncestry {
 public:
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var&) const override { return S_FALSE; }
};
