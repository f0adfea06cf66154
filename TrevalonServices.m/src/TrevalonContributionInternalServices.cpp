#include "TrevalonContributionInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"
#include "TrevalonBasicServices.h"
#include "ZORIContribution.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORKeySetTrevalonFeatures.h"

HRESULT TrevalonContributionInternalServices::GetContributionResultOut(ZORBaseUnknown* element,
                                                                       ZORISpecObject** result) {
  if (!element || !result) return ArgumentError();
  *result = nullptr;
  ZORISpecObject_var found;
  if (const ZORISpecAttrAccess_var access(element); access) {
    access->GetSpecObject(ZORKeySetTrevalonFeatures::GetKeyOperatedQORGeomContribution_ResultOUT(access), 0,
                          found.Receive());
  }
  if (!found) found = TrevalonBasicServices::GetResultOut(element, TRUE);
  return found ? HandOut(found, result) : E_FAIL;
}

HRESULT TrevalonContributionInternalServices::IsAContribution(ZORBaseUnknown* element, ZORBoolean& answer,
                                                              const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (!ZORIContribution_var(element)) return S_OK;
  static const ResultKinds kinds{
      {"QORGeomContribution", {ZORFmResultType_Surfacic}},
      {"OperatedQORGeomContribution", {ZORFmResultType_Surfacic, ZORFmResultType_OperatedSurfacic}},
      {"ShapeContribution", {ZORFmResultType_Solid}},
      {"DressupContribution", {ZORFmResultType_Solid, ZORFmResultType_Dressup}}};
  const HRESULT tested = kinds.Test(element, type, answer);
  if (tested == S_OK && type == ZORFmResultType_Any) answer = TRUE;
  return tested;
}
