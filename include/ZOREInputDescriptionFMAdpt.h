// Which features dimension a functional feature. Applications derive from it, and register their class for
// ZORIInputDescription on their types.
#pragma once

#include "ZORIniInputDescriptionAdaptor.h"

class ZOREInputDescriptionFMAdpt : public ZORIniInputDescriptionAdaptor {
 public:
  using ZORIniInputDescriptionAdaptor::GetListOfDimensioningFeatures;
  // Those of one view; none here.
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                        const ZORUnicodeString& view);
};
