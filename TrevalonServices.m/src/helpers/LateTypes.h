// These ask a feature for its late type, whichever of its interfaces the pointer is on.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

// False for null.
inline bool IsAKindOf(const ZORBaseUnknown* object, const char* lateType) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature && feature->IsAKindOf(lateType);
}

// Empty for null.
inline ZORUnicodeString LateTypeOf(const ZORBaseUnknown* object) {
  const ZORBaseUnknown* const feature = object ? object->GetImpl() : nullptr;
  return feature ? feature->IsA() : "";
}
