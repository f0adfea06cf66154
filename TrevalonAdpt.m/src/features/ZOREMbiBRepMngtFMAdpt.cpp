/*
 * Passes the search for features with bodies, and their roles, straight on to
 * TrevalonBRepServices.
 */
#include "ZOREMbiBRepMngtFMAdpt.h"

#include "TrevalonBRepServices.h"

HRESULT ZOREMbiBRepMngtFMAdpt::GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var& features,
                                                       ZORListValZORUnicodeString& roles) const {
  return TrevalonBRepServices::GetAllFeatureWithBodies(GetImpl(), features, roles);
}
