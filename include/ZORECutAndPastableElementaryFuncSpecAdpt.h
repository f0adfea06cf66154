// Cut and paste of elementary functional specifications: they come along with the specification that they
// belong to.
#pragma once

#include "ZORECutAndPastableFuncSpecBaseAdpt.h"
#include "ZORExtension.h"

class ZORECutAndPastableElementaryFuncSpecAdpt
    : public ZORExtension<ZORECutAndPastableElementaryFuncSpecAdpt, ZORECutAndPastableFuncSpecBaseAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORICutAndPastable::MetaObject, {"ElementaryFunctionalSpecification"}};
};
