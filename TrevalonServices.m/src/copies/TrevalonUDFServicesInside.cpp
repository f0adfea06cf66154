// Services for the elements inside an instance: for their update, and for the links between them.
#include <algorithm>

#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "SupportOf.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonIHInternalServices.h"
#include "TrevalonUDFServices.h"
#include "UdfInternalUpdate.h"
#include "ZORFmSwapQualityAttributeMode.h"
#include "ZORIMfIntersectionEdge.h"
#include "ZORISpecAttrKey.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZORMbiAttributeStatus.h"
#include "ZORMbiPointedSpecType.h"

namespace {

// Lists the given elements; without a list, the functional ones directly inside. S_FALSE if there are none.
HRESULT ListGivenOrInside(ZORBaseUnknown* udf, const Features* given, Features& elements) {
  if (!udf) return ArgumentError();
  // Owns the list that the service hands out. The elements are copied to the caller's list before
  // it goes away.
  OwnedList<Features> found;
  if (!given && Failed(TrevalonUDFServices::GetListOfUDFFunctionalElements(
                    udf, found.Receive(), ZORFmFunctionalType_AllFunctionalElement)))
    return E_FAIL;
  // A given list is taken as it is, even when it is empty. Then the answer is S_FALSE, and the
  // elements inside aren't looked up instead.
  elements = given ? *given : *found;
  return elements.Size() ? S_OK : S_FALSE;
}

// Whether the selection stands on an element inside. An edge between two groups of features also counts if
// its second group is empty or has an element inside; the first group doesn't matter. E_FAIL for such an edge
// that doesn't count.
HRESULT StandsInside(const ZORIMfBRep_var& brep, const FeatureSet& inside, bool& answer) {
  answer = inside.Has(SupportOf(brep));
  // A selection of another kind that stands outside is a plain no: S_OK with `answer` false.
  if (answer || !ZORIMfIntersectionEdge_var(brep)) return S_OK;
  ZORListValZORISpecObject_var operands;
  TrevalonBRepServices::GetIntersectionEdgeFirstOperand(brep, operands);
  TrevalonBRepServices::GetIntersectionEdgeSecondOperand(brep, operands);
  // The test for an empty group has to be separate, because any_of gives false for an empty range.
  answer = !operands.Size() || std::any_of(operands.begin(), operands.end(),
                                           [&](const auto& operand) { return inside.Has(operand); });
  return answer ? S_OK : E_FAIL;
}

// Makes an attribute of the specification neutral, if the class of the user-defined feature around it agrees
// or doesn't implement the question.
HRESULT SwapToNeutralUserAttribute(ZORBaseUnknown* udf, ZORBaseUnknown* specification,
                                   const ZORISpecAttrKey_var& key) {
  const ZORIUDFFunctionalSpecification_var owner(udf);
  ZORBoolean neutral = FALSE;
  // Without the interface the question counts as answered with no: S_FALSE is a success and
  // `neutral` stays FALSE, so the attribute isn't changed.
  const HRESULT asked =
      owner ? owner->IsUserAttributeToNeutral(specification, key->GetName(), neutral) : S_FALSE;
  // The swap happens after E_NOTIMPL, or after a success with `neutral` set. Any other failure
  // ends as S_FALSE, so the caller doesn't take a failed question for an error.
  if (asked != E_NOTIMPL && (Failed(asked) || !neutral)) return S_FALSE;
  return TrevalonAttributesServices::SwapQualityAttribute(specification, key, sp_NEUTRAL,
                                                          ZORFmSwapQualityAttributeMode_Default);
}

// Makes the attributes neutral that lead to other elements inside.
HRESULT SwapToNeutralUserAttributes(ZORBaseUnknown* udf, ZORBaseUnknown* specification,
                                    const FeatureSet& inside) {
  OwnedList<Features> pointedFeatures;
  ZORListValZORUnicodeString names;
  ZORRawCollint indexes;
  ZORListValZORISpecAttrKey_var keys;
  // The lists belong together: `indexes` has one entry for each pointed feature and tells where
  // its attribute stands in `keys`. If indexes[3] is 2, the third pointed feature is reached
  // through keys[2].
  if (Failed(TrevalonBasicServices::GetAllPointedSpecs(specification, ZORMbiPointedSpecType_In,
                                                       pointedFeatures.Receive(), ZORBaseUnknown::ClassName(),
                                                       ZORMbiAttributeStatus_Specs, &names, &indexes, &keys)))
    return E_FAIL;
  bool all = true;
  for (int i = 1; i <= pointedFeatures.Size(); ++i) {
    // A pointed feature that is itself inside settles the matter. Only otherwise is it examined as
    // a selection, through the element that it stands on.
    bool leadsInside = inside.Has(pointedFeatures[i]);
    const ZORIMfBRep_var brep(pointedFeatures[i]);
    const HRESULT told = leadsInside || !brep ? S_OK : StandsInside(brep, inside, leadsInside);
    // A failure is only remembered, so that the remaining attributes still get their turn. The key
    // is looked up just for features that lead inside.
    if (Failed(told) ||
        (leadsInside && Failed(SwapToNeutralUserAttribute(udf, specification, keys[indexes[i]]))))
      all = false;
  }
  return all ? S_OK : E_FAIL;
}

}  // namespace

// Fails whenever there are elements: GetListInputs never tells the inputs.
HRESULT TrevalonUDFServices::UpdateInternalFunctionalElements(ZORBaseUnknown* udf, Features* elements,
                                                              const unsigned int& mode,
                                                              ZORUnicodeString* context) {
  Features inside, inputs;
  // S_FALSE for an empty list also leaves here, so the code below has at least one element.
  if (const HRESULT listed = ListGivenOrInside(udf, elements, inside); listed != S_OK) return listed;
  ZORListValZORUnicodeString roles;
  if (Failed(GetListInputs(udf, ZORISpecObject::ClassId(), inputs, &roles))) return E_FAIL;

  // The answer isn't checked. Without a body, the update refuses only those elements that it is
  // asked to move to the new input.
  ZORIFunctionalBody_var body;
  GetFunctionalBody(udf, &body.Receive());
  // `update` keeps references to the inputs and roles, so these have to live as long as it does. A
  // missing context becomes an empty role, which means that the replaced input isn't known.
  UdfInternalUpdate update(udf, body, inputs, roles, context ? *context : ZORUnicodeString());
  bool completely = true;
  const HRESULT updated = ForEach(inside, [&](ZORBaseUnknown& element) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    const HRESULT result = update.UpdateInternalFunctionalElement(&element, mode);
    // S_FALSE is also the normal answer for an element that had no links to move. So it only hints
    // at open selections, and the collected texts decide below.
    if (result == S_FALSE) completely = false;
    return result;
  });
  if (Failed(updated))
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0115_ErrorInUpdateOfInternalComponent, udf,
                          update.GetErrors(), "");
  // A warning needs both an element that answered S_FALSE and at least one text about selections
  // that wait for other inputs.
  if (completely || !update.GetErrors().unresolvedInputTexts.Size()) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0128_WarningInUpdateOfInternalComponent, udf,
                        update.GetErrors(), "");
}

HRESULT TrevalonUDFServices::ManageINAttributesOnUDFInternalFuncSpec(ZORBaseUnknown* udf,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     Features* elements) {
  Features listedElements;
  if (const HRESULT result = ListGivenOrInside(udf, elements, listedElements); result != S_OK) return result;
  // Only the listed elements count as inside. When the caller gives a part of the elements, links
  // to the others stay as they are.
  const FeatureSet inside(&listedElements);
  return ForEach(listedElements, [&](ZORBaseUnknown& element) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    ZORBoolean withDressups = FALSE;
    if (Failed(InternalFuncSpecWithDresupEFS(udf, configuration, &element, withDressups))) return E_FAIL;
    // Elements without dress-ups keep all their attributes unchanged.
    if (!withDressups) return S_OK;
    // The input handles are handled only after the elementary specifications succeeded, and the
    // user attributes only after both. A failure leaves the earlier swaps in place.
    if (Failed(TrevalonEFSInternalServices::SwapQualityListOfElementaryFuncSpecsAttribute(&element, FALSE)) ||
        Failed(TrevalonIHInternalServices::SwapQualityListOfInputHandlesAttribute(&element, FALSE)))
      return E_FAIL;
    return SwapToNeutralUserAttributes(udf, &element, inside);
  });
}

HRESULT TrevalonUDFServices::RemoveInternalCFEsOnUDFIntenalFuncSpec(ZORBaseUnknown* udf, Features* elements) {
  // Unlike in the other services here, a missing list is an argument error and doesn't stand for
  // all elements inside.
  if (!udf || !elements) return ArgumentError();
  if (!elements->Size()) return S_FALSE;
  return ForEach(*elements, [](ZORBaseUnknown& element) {
    ZORBoolean with = FALSE;
    if (Failed(TrevalonCFEServices::WithInternalCFE(&element, with))) return E_FAIL;
    if (!with) return S_OK;
    const HRESULT removed = TrevalonCFEServices::RemoveInternalCFEs(&element, nullptr, TRUE);
    // The mark is cleared only after the removal succeeded. After a failure the element still
    // counts as having internal CFEs, so a later call tries again.
    return Failed(removed) ? removed : TrevalonCFEServices::SetWithInternalCFE(&element, FALSE);
  });
}
