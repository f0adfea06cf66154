// What a feature asks for when it is copied and pasted. A feature that doesn't answer this interface takes
// nothing along, and can be pasted everywhere.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMathDirection.h"
#include "ZORMathPoint.h"

class ZORPathElement;

class ZORIMechanicalCCP : public ZORInterface<ZORIMechanicalCCP> {
 public:
  // The sketches and selections that the feature is built on.
  virtual ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() = 0;
  // Not 0 when the feature can be pasted at the target, which is null when no destination was chosen. May
  // raise an error.
  virtual int IsElementValidForPaste(ZORPathElement* target) = 0;
  // A point and a direction by which the feature could be placed. Nobody asks for them.
  virtual ZORMathPoint GetAnchorPoint() = 0;
  virtual ZORMathDirection GetReferenceNormal() = 0;
  // 1: allowed. But nobody asks these two: ZORICCPable decides.
  virtual int CanBeDeleted(ZORListValZORISpecObject_var list) = 0;
  virtual int CanBeCopied() = 0;
};

using ZORIMechanicalCCP_var = ZORHandle<ZORIMechanicalCCP>;
