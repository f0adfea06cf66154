// Where BReps are found.
#include "TrevalonBRepServices.h"

#include "TrevalonBasicServices.h"
#include "ZORIContainer.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBrepContainer.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

HRESULT TrevalonBRepServices::GetAllAggregatedBReps(ZORBaseUnknown* feature,
                                                    ZORListValZORBaseUnknown_var& breps,
                                                    ZORBoolean fixedOrder) {
  const HRESULT code =
      TrevalonBasicServices::GetAllComponents(feature, ZORIMfBRep::ClassId(), breps, FALSE, fixedOrder);
  return code == E_INVALIDARG || code == S_OK ? code : S_FALSE;
}

ZORIContainer_var TrevalonBRepServices::GetBRepContainer(const ZORISpecObject_var& feature) {
  ZORISpecObject& given = *feature;  // raises when it is null
  if (const ZORIMfBrepContainer_var container(&given); container) return container;
  return ZORMfBRepServices::GetBRepContainer(feature);
}
