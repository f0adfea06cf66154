// An object that is no feature, but has a late type. Through it, the extensions of that type can be asked.
// With an unknown type it has no interfaces.
#pragma once

#include "ZORImplementation.h"

class ZORObject : public ZORImplementation {
 public:
  explicit ZORObject(const char* lateType) : ZORImplementation(fct_FindMetaObject(lateType)) {}
};
