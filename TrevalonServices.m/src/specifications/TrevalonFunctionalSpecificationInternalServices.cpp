#include "TrevalonFunctionalSpecificationInternalServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "KeyNamed.h"
#include "PlaceInPart.h"
#include "ResultKinds.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

bool LiesRightUnderABodyOfTheOldForm(ZORBaseUnknown* specification) {
  const ZORISpecObject_var father = FatherOf(specification);
  return father && IsAMainSet(father, ZORFmResultType_FunctionalBody);
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
    ZORBaseUnknown* object, ZORBoolean& isSpec, const ZORFmResultType& type) {
  isSpec = FALSE;
  if (!object) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(object)) return S_OK;
  if (!object->GetImpl()) return E_FAIL;
  // This type asks where the specification lies, not what it is.
  if (type == ZORFmResultType_FunctionalBody) {
    isSpec = LiesRightUnderABodyOfTheOldForm(object);
    return S_OK;
  }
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

HRESULT TrevalonFunctionalSpecificationInternalServices::ManageBeforeFuncSpecChangeFather(
    ZORBaseUnknown* specification, const ZORUnicodeString&, ZORBaseUnknown* newFather,
    const ZORUnicodeString& newAttribute, ZORISpecObject** father, ZORUnicodeString& fatherAttribute) {
  if (!specification || !newFather || !father) return ArgumentError();
  *father = nullptr;
  fatherAttribute = "";
  ZORBoolean isMainSet = FALSE;
  if (Failed(TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(newFather, isMainSet,
                                                                    ZORFmResultType_WithResult))) {
    return E_FAIL;
  }
  if (!isMainSet) return S_FALSE;
  ZORISpecObject_var rootSet;
  TrevalonFunctionalBodyInternalServices::GetRootFunctionalSet(newFather, &rootSet.Receive());
  if (!rootSet) return E_FAIL;
  // A root set without this attribute can't hold the specification for the main set.
  if (!KeyNamed(ZORISpecAttrAccess_var(rootSet), newAttribute)) return S_FALSE;
  fatherAttribute = newAttribute;
  return HandOut(rootSet, father);
}
