// The colours of a specification stand on its contributions as long as it takes part, else on its results.
#pragma once

#include "TrevalonBRepServices.h"

inline HRESULT MoveColours(ZORBaseUnknown* specification, bool takesPart) {
  return takesPart ? TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(specification)
                   : TrevalonBRepServices::MoveBRepFeaturesForColorOnFRTCs(specification, FALSE, "");
}
