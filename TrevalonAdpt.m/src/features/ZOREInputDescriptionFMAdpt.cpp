/*
 * Offers no dimensioning features: the caller's pointer is cleared and E_NOTIMPL returned, after a
 * null check.
 */
#include "ZOREInputDescriptionFMAdpt.h"

#include "ArgumentError.h"

HRESULT ZOREInputDescriptionFMAdpt::GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                                                  const ZORUnicodeString&) {
  if (!features) return ArgumentError();
  *features = nullptr;
  return E_NOTIMPL;
}
