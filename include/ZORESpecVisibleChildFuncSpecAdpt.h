// Which children the tree shows under a functional specification: what the designer works with, not what the
// library keeps there.
#pragma once

#include "ZORESpecVisibleChildFMAdpt.h"
#include "ZORExtension.h"

class ZORESpecVisibleChildFuncSpecAdpt
    : public ZORExtension<ZORESpecVisibleChildFuncSpecAdpt, ZORESpecVisibleChildFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORISpecVisibleChild::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT VisibilityChildStatus(ZORSpecVisibility visibility, const ZORBaseUnknown* child,
                                int* status) override;
};
