// Host base for copying results.
#pragma once

#include "ObjectCCP_SPEC.h"
#include "ZORIMechanicalCCP.h"

// By default a result may be copied, deleted and pasted at any element, and names no favourite
// specifications. A derived class overrides the answers that differ for its own results.
class ZORMf3DGeometricalElementCCP : public ObjectCCP_SPEC, public ZORIMechanicalCCP {
 public:
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    return ZORListValZORISpecObject_var();
  }
  int IsElementValidForPaste(ZORPathElement*) override { return 1; }
  ZORMathPoint GetAnchorPoint() override { return {}; }
  ZORMathDirection GetReferenceNormal() override { return {}; }
  int CanBeDeleted(ZORListValZORISpecObject_var) override { return 1; }
  int CanBeCopied() override { return 1; }
};
