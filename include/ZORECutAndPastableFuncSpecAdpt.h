// Cut and paste of functional specifications, for applications to derive from.
// ZORECutAndPastableFuncSpecBaseAdpt tells what to override.
#pragma once

#include "ZORECutAndPastableFuncSpecBaseAdpt.h"
#include "ZORExtension.h"

class ZORECutAndPastableFuncSpecAdpt
    : public ZORExtension<ZORECutAndPastableFuncSpecAdpt, ZORECutAndPastableFuncSpecBaseAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORICutAndPastable::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
