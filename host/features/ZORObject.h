// Plain object of a late type, so that the extensions of the type can be asked. It is no feature; of an
// unknown type it answers nothing.
#pragma once

#include "ZORImplementation.h"

class ZORObject : public ZORImplementation {
 public:
  explicit ZORObject(const char* lateType) : ZORImplementation(fct_FindMetaObject(lateType)) {}
};
