// Tells the host from which features a functional specification was built: all that its ZORIStructureAnalyse
// names.
#pragma once

#include "ZOREAncestryFMAdpt.h"

class ZOREAncestryFuncSpecAdpt : public ZOREAncestryFMAdpt {
 public:
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override;
};
