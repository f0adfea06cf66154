// Answered by every feature that has a geometric result; also asked as a kind.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORMathTransformation;
class ZORSoftwareConfiguration;

class ZORIGeometricalElement : public ZORInterface<ZORIGeometricalElement> {
 public:
  // Fills this feature's result with a moved copy of the source's. This feature counts as the maker of its
  // faces, whose keys are the whole names of the source's, so that selections can be followed both ways. Copy
  // modes 0 to 6 do the same.
  virtual HRESULT CopyBodyResultOf(const ZORISpecObject_var& source,
                                   const ZORMathTransformation& transformation, int copyMode,
                                   ZORSoftwareConfiguration* configuration) = 0;
};
using ZORIGeometricalElement_var = ZORHandle<ZORIGeometricalElement>;
