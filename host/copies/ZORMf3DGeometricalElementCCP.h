// Host base for copying results. A result holds no shape without the feature that makes it. So it is copied
// along with that feature, but left out of a copy "as result".
#pragma once

#include "ObjectCCP_SPEC.h"
#include "ZORFormat.h"
#include "ZORIMechanicalCCP.h"

class ZORMf3DGeometricalElementCCP : public ObjectCCP_SPEC, public ZORIMechanicalCCP {
 public:
  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override {
    const bool isAlone = format && !format->IsNamed(ZORFormat::AsSpecification);
    return isAlone ? 0 : ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
  }
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    return ZORListValZORISpecObject_var();
  }
  int IsElementValidForPaste(ZORPathElement*) override { return 1; }
  ZORMathPoint GetAnchorPoint() override { return {}; }
  ZORMathDirection GetReferenceNormal() override { return {}; }
  int CanBeDeleted(ZORListValZORISpecObject_var) override { return 1; }
  int CanBeCopied() override { return 1; }
};
