// Tells from which features a functional specification was built: those that GetLinkedElements of its
// ZORIStructureAnalyse lists.
#pragma once

#include "ZOREAncestryFMAdpt.h"

class ZOREAncestryFuncSpecAdpt : public ZOREAncestryFMAdpt {
 public:
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override;
};
