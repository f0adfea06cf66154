// Moves the colours of a specification to its contributions while it takes part in the solid, else to its
// results.
#pragma once

#include "TrevalonBRepServices.h"

inline HRESULT MoveColours(ZORBaseUnknown* specification, bool takesPart) {
  return takesPart ? TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(specification)
                   : TrevalonBRepServices::MoveBRepFeaturesForColorOnFRTCs(specification, FALSE, "");
}
