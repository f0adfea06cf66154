// Ghost specifications: they are there, but add nothing to the solid. Functional sets keep the common ghost
// status of what they hold.
#pragma once

#include "ZORIFmInit.h"

class TrevalonGhostServices {
 public:
  // After the element came under the father, or before it leaves.
  static HRESULT ManageAllAggregatedElementGhostStatusCache(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                            const ZORIFmInit::FMAggregation& kind);
};
