// The colours of a specification stand on its contributions while it takes part in the solid, else on its
// results.
#pragma once

#include "TrevalonBRepServices.h"

inline HRESULT MoveColours(ZORBaseUnknown* specification, bool takesPart) {
  return takesPart ? TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(specification)
                   : TrevalonBRepServices::MoveBRepFeaturesForColorOnFRTCs(specification, FALSE, "");
}
