// Functional elements that a specification holds inside, as an import holds its pieces.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "HeldFeatures.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeature.h"

namespace {

using InternalSpecifications = TrevalonFunctionalSpecificationInternalServices;

// The attribute that lists the elements inside. It is added when the specification has none yet.
Attribute InternalElementsAttribute(ZORBaseUnknown* specification) {
  if (!ZORIFunctionalSpecification_var(specification)) return {};
  ZORISpecAttrKey_var key;
  InternalSpecifications::GetListOfInternalFunctionalElementsAttributeKey(specification, &key.Receive(),
                                                                          TRUE);
  return {ZORISpecAttrAccess_var(specification), key};
}

bool MayBeInside(ZORBaseUnknown* element) {
  if (AnswersAny<ZORIFunctionalSpecification, ZORIElementaryFunctionalSpecification>(element)) return true;
  return AnswersAny<ZORIFunctionalSet>(element) && !AnswersAny<ZORIFunctionalBody>(element);
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElementsAttributeKey(
    ZORBaseUnknown* specification, ZORISpecAttrKey** key, ZORBoolean create) {
  if (!specification || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(specification);
  if (!access) return E_FAIL;
  return TrevalonAttributesServices::CreateOrRetrieveAttribute(
      specification, TrevalonKeysServices::GetKey_FuncSpec_ListOfInternalFunctionalElements(access),
      "_ListOfInternalFunctionalElements", tk_list, tk_component, sp_IN, key, create);
}

HRESULT TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(
    ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var*& list) {
  if (!specification) return ArgumentError();
  return HandOutHeld(specification, &GetListOfInternalFunctionalElementsAttributeKey, list);
}

HRESULT TrevalonFunctionalSpecificationInternalServices::GetListOfFunctionalSubElements(
    ZORBaseUnknown* element, ZORListValZORBaseUnknown_var*& list) {
  if (!element) return ArgumentError();
  ZORBoolean isUserDefined = FALSE;
  if (Failed(IsAFunctionalSpecification(element, isUserDefined, ZORFmResultType_Udf))) return E_FAIL;
  return isUserDefined ? TrevalonUDFServices::GetListOfUDFFunctionalElements(
                             element, list, ZORFmFunctionalType_AllFunctionalElement)
                       : GetListOfInternalFunctionalElements(element, list);
}

HRESULT TrevalonFunctionalSpecificationInternalServices::AppendInternalFunctionalElement(
    ZORBaseUnknown* element, ZORBaseUnknown* specification) {
  if (!element || !specification) return ArgumentError();
  const ZORISpecObject_var feature(element);
  if (!feature || !MayBeInside(element)) return E_FAIL;
  const Attribute list = InternalElementsAttribute(specification);
  return list ? list.access->SetSpecObject(list.key, feature) : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::RemoveInternalFunctionalElement(
    ZORBaseUnknown* element, ZORBaseUnknown* specification) {
  if (!element || !specification) return ArgumentError();
  const ZORISpecObject_var feature(element);
  if (!feature) return E_FAIL;
  const Attribute list = InternalElementsAttribute(specification);
  return list ? list.access->RemoveSpecObject(list.key, feature) : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::IsAnInternalFunctionalElement(
    ZORBaseUnknown* element, ZORBoolean& isInternal) {
  isInternal = FALSE;
  if (!element) return ArgumentError();
  if (!ZORISpecObject_var(element)) return E_FAIL;
  const ZORISpecObject_var father = FatherOf(element);
  if (!father) return S_FALSE;
  if (ZORIUdfFeature_var(father)) {
    isInternal = TRUE;
    return S_OK;
  }
  // What lies in a set is internal when the set is.
  if (ZORIFunctionalSet_var(father)) return IsAnInternalFunctionalElement(father, isInternal);
  if (!ZORIFunctionalSpecification_var(father)) return S_FALSE;
  // Callers ask about each element of long lists. So the father's list is searched in place, not copied.
  const ZORISpecAttrAccess_var access(father);
  ZORISpecAttrKey_var key;
  GetListOfInternalFunctionalElementsAttributeKey(father, &key.Receive(), FALSE);
  if (!access || !key || !access->IsValued(key)) return S_FALSE;
  if (!access->GetListSize(key)) return E_FAIL;
  isInternal = access->LocateSpecObject(key, ZORISpecObject_var(element)) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::SwapQualityListOfInternalFunctionalElementsAttribute(
    ZORBaseUnknown* specification, ZORBoolean toIn) {
  if (!specification) return ArgumentError();
  const Attribute list = InternalElementsAttribute(specification);
  if (!list) return E_FAIL;
  return TrevalonAttributesServices::SwapQualityAttribute(specification, list.key, toIn ? sp_IN : sp_NEUTRAL,
                                                          ZORFmSwapQualityAttributeMode_Default);
}
