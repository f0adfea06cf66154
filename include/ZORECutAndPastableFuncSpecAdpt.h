// Cut and paste of functional specifications. Applications derive from this class, and override the virtual
// functions of its base class, such as GetDefaultCCPBehavior.
#pragma once

#include "ZORECutAndPastableFuncSpecBaseAdpt.h"
#include "ZORExtension.h"

class ZORECutAndPastableFuncSpecAdpt
    : public ZORExtension<ZORECutAndPastableFuncSpecAdpt, ZORECutAndPastableFuncSpecBaseAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORICutAndPastable::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
