// Which features carry the dimensions that are shown for a functional feature. Applications derive from it,
// and register their class for ZORIInputDescription on their types.
#pragma once

#include "ZORIniInputDescriptionAdaptor.h"

class ZOREInputDescriptionFMAdpt : public ZORIniInputDescriptionAdaptor {
 public:
  using ZORIniInputDescriptionAdaptor::GetListOfDimensioningFeatures;
  // Gives null and E_NOTIMPL, and nobody calls it. Override the other form instead.
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                        const ZORUnicodeString& view);
};
