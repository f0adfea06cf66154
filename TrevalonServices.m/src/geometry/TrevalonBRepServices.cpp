// Where BReps are found.
#include "TrevalonBRepServices.h"

#include "TrevalonBasicServices.h"
#include "ZORIMfBRep.h"

HRESULT TrevalonBRepServices::GetAllAggregatedBReps(ZORBaseUnknown* feature,
                                                    ZORListValZORBaseUnknown_var& breps,
                                                    ZORBoolean fixedOrder) {
  const HRESULT code =
      TrevalonBasicServices::GetAllComponents(feature, ZORIMfBRep::ClassId(), breps, FALSE, fixedOrder);
  return code == E_INVALIDARG || code == S_OK ? code : S_FALSE;
}
