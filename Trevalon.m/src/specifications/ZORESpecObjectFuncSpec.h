// Functional specifications as features of the host: dressup and import specifications derive from it.
#pragma once

#include "ZORESpecObjectFuncSpecAdpt.h"

class ZORESpecObjectFuncSpec : public ZORExtension<ZORESpecObjectFuncSpec, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification"}};

  // Called when the type has no class for ZORIBuild: raises an error where results wait for one, and for a
  // modifier that is off, not where each has its solid already, such as one that came from elsewhere.
  void Build() override;
};
