// What the host asks of every feature, for functional specifications. The classes for dress-ups and imports
// derive from this one.
#pragma once

#include "ZORESpecObjectFuncSpecAdpt.h"

class ZORESpecObjectFuncSpec : public ZORExtension<ZORESpecObjectFuncSpec, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification"}};

  // Called when the type has no class for ZORIBuild. Raises an error when the results can't be read, when a
  // result has no solid yet, or when the specification modifies others, but is off or hidden. Else nothing
  // has to be built: a dress-up, for example, has no results itself.
  void Build() override;
};
