// The late type of a feature: that of the feature itself, whichever interface it is held by.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

// False for null, and for an object that is no feature.
inline bool IsAKindOf(const ZORBaseUnknown* object, const char* lateType) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature && feature->IsAKindOf(lateType);
}

// Empty for an object that is no feature.
inline ZORUnicodeString LateTypeOf(const ZORBaseUnknown* object) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature ? feature->IsA() : "";
}
