// Whether an element may be the source of an import that was made of a body, of a set or of a specification.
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
