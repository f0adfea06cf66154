// Whether one feature lies in another. What can't be told counts as no.
#pragma once

#include "TrevalonBasicServices.h"

inline bool IsUnder(ZORBaseUnknown* feature, ZORBaseUnknown* ancestor) {
  ZORBoolean isUnder = FALSE;
  return Succeeded(TrevalonBasicServices::IsAggregatedBy(feature, ancestor, isUnder)) && isUnder;
}

inline bool IsOrLiesIn(ZORBaseUnknown* feature, ZORBaseUnknown* other) {
  return (feature && feature->IsEqual(other)) || IsUnder(feature, other);
}
