// What a feature tells for copy and paste: what it is built on, and which targets it accepts. A feature
// without this interface counts as built on nothing, and accepts every target.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMathDirection.h"
#include "ZORMathPoint.h"

class ZORPathElement;

class ZORIMechanicalCCP : public ZORInterface<ZORIMechanicalCCP> {
 public:
  // The sketches and selections that the feature is built on.
  virtual ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() = 0;
  // Not 0 when the feature can be pasted at the target. A null target asks whether the feature can be pasted
  // without a new sketch or selection to be built on. May raise an error.
  virtual int IsElementValidForPaste(ZORPathElement* target) = 0;
  // A point and a direction by which the feature could be placed. Nobody asks for them.
  virtual ZORMathPoint GetAnchorPoint() = 0;
  virtual ZORMathDirection GetReferenceNormal() = 0;
  // 1: allowed. But nobody asks these two: ZORICCPable decides.
  virtual int CanBeDeleted(ZORListValZORISpecObject_var list) = 0;
  virtual int CanBeCopied() = 0;
};

using ZORIMechanicalCCP_var = ZORHandle<ZORIMechanicalCCP>;
