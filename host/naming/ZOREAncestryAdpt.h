// Base for libraries that tell the features behind theirs: here there are none.
#pragma once

#include "ZORIAncestry.h"

class ZOREAncestryAdpt : public ZORIAncestry {
 public:
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var&) const override { return S_FALSE; }
};
