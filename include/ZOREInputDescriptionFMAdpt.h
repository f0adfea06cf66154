// Which features carry the dimensions that are shown for a functional feature. Applications derive from it,
// and register their class for ZORIInputDescription on their types.
#pragma once

#include "ZORIniInputDescriptionAdaptor.h"

class ZOREInputDescriptionFMAdpt : public ZORIniInputDescriptionAdaptor {
 public:
  using ZORIniInputDescriptionAdaptor::GetListOfDimensioningFeatures;
  // The features that carry dimensions in one view; by default none.
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                        const ZORUnicodeString& view);
};
