#include "TrevalonFunctionalSpecificationInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

HRESULT LiesInAFunctionalBody(ZORBaseUnknown* specification, ZORBoolean& answer) {
  const ZORISpecObject_var feature(specification);
  ZORISpecObject_var father;
  if (feature) feature->GetFather(father.Receive());
  if (father)
    TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(father, answer, ZORFmResultType_FunctionalBody);
  return S_OK;
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
    ZORBaseUnknown* object, ZORBoolean& isSpec, const ZORFmResultType& type) {
  isSpec = FALSE;
  if (!object) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(object)) return S_OK;
  if (!object->GetImpl()) return E_FAIL;
  if (type == ZORFmResultType_FunctionalBody) return LiesInAFunctionalBody(object, isSpec);
  if (type == ZORFmResultType_Any || type == ZORFmResultType_WithoutResult) {
    isSpec = TRUE;
    return S_OK;
  }
  static const ResultKinds kinds{
      {"FunctionalSpecificationQORGeom", {ZORFmResultType_WithResult, ZORFmResultType_Surfacic}},
      {"ImportFunctionalSpecification", {ZORFmResultType_Import}},
      {"FunctionalDressupSpecification", {ZORFmResultType_Dressup}},
      {"UdfFunctionalSpecification", {ZORFmResultType_Udf}},
      {"FunctionalSpecificationTest", {ZORFmResultType_Test}},
      {"GlobalFunctionalSpecificationTest", {ZORFmResultType_Test}},
      {"ImportFunctionalSpecificationTest", {ZORFmResultType_Test}}};
  return kinds.Test(object, type, isSpec);
}
