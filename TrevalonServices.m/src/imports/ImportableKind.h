// Whether the element is what an import of this type takes: a body, a set or a specification. A main set with
// result counts both as body and as set.
#pragma once

#include "ZORFmImportType.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

inline bool IsOfType(ZORBaseUnknown* source, ZORFmImportType type) {
  switch (type) {
    case ZORFmImportType_FunctionalBody:
      return ZORIFunctionalBody_var(source);
    case ZORFmImportType_FunctionalSet:
      return ZORIFunctionalSet_var(source);
    case ZORFmImportType_FunctionalSpecification:
      return ZORIFunctionalSpecification_var(source);
    default:
      return false;
  }
}
