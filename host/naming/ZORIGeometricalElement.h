// Answered by every feature that has a geometric result. This also tells such features from all others.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORMathTransformation;
class ZORSoftwareConfiguration;

class ZORIGeometricalElement : public ZORInterface<ZORIGeometricalElement> {
 public:
  // Makes a moved copy of the source's result the result of this feature, which then counts as the maker of
  // the faces. The keys of these faces are the whole names of the source's, so that selections can be
  // followed both ways. Copy modes 0 to 6 do the same.
  virtual HRESULT CopyBodyResultOf(const ZORISpecObject_var& source,
                                   const ZORMathTransformation& transformation, int copyMode,
                                   ZORSoftwareConfiguration* configuration) = 0;
};
using ZORIGeometricalElement_var = ZORHandle<ZORIGeometricalElement>;
