// Answered by every feature that can have a geometric result, and by no other.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORMathTransformation;
class ZORSoftwareConfiguration;

class ZORIGeometricalElement : public ZORInterface<ZORIGeometricalElement> {
 public:
  // Gives this feature a moved copy of the source's result. The feature then counts as the maker of the
  // copied faces. Their keys hold the names that they have in the source, so that selections can be followed
  // both ways. `copyMode` may be 0 to 6, which makes no difference.
  virtual HRESULT CopyBodyResultOf(const ZORISpecObject_var& source,
                                   const ZORMathTransformation& transformation, int copyMode,
                                   ZORSoftwareConfiguration* configuration) = 0;
};
using ZORIGeometricalElement_var = ZORHandle<ZORIGeometricalElement>;
