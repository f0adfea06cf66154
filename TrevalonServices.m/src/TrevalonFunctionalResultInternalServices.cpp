#include "TrevalonFunctionalResultInternalServices.h"

#include "ResultKinds.h"
#include "ZORISpecAttrAccess.h"
#include "ZORKeySetTrevalonFeatures.h"

namespace {

bool HasCombiningShape(ZORBaseUnknown* result) {
  const ZORISpecAttrAccess_var access(result);
  const ZORISpecAttrKey* const key = ZORKeySetTrevalonFeatures::GetKeyFunctionalSolid_CFS(access);
  return access && key && access->IsValued(key);
}

}  // namespace

HRESULT TrevalonFunctionalResultInternalServices::IsAFunctionalResult(ZORBaseUnknown* object,
                                                                      ZORBoolean& answer,
                                                                      const ZORFmResultType& type) {
  static const ResultKinds kinds{{"FunctionalSolid", {ZORFmResultType_Any, ZORFmResultType_Solid}},
                                 {"FunctionalQORGeom", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  if (!answer || HasCombiningShape(object)) return tested;
  answer = FALSE;
  return E_FAIL;
}

HRESULT TrevalonFunctionalResultInternalServices::IsAFunctionalSubResult(ZORBaseUnknown* object,
                                                                         ZORBoolean& answer,
                                                                         const ZORFmResultType& type) {
  static const ResultKinds kinds{
      {"FunctionalSubResultSolid", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"FunctionalSubResultQORGeom", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  return tested == S_OK && !answer ? S_FALSE : tested;
}
