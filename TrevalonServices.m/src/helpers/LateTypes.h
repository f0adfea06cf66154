// The late type of a feature, whatever interface it is held by.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

// No for null, and for what is no feature.
inline bool IsAKindOf(const ZORBaseUnknown* object, const char* lateType) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature && feature->IsAKindOf(lateType);
}

// Empty for what is no feature.
inline ZORUnicodeString LateTypeOf(const ZORBaseUnknown* object) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature ? feature->IsA() : "";
}
