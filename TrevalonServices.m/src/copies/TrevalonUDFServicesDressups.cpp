// Finds the dress-ups that are made inside an instance.
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "InTreeOrder.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

HRESULT ListUdfElements(ZORBaseUnknown* udf, OwnedList<Features>& elements) {
  return TrevalonUDFServices::GetListOfUDFFunctionalElements(udf, elements.Receive(),
                                                             ZORFmFunctionalType_AllFunctionalElement);
}

// Lists the elementary specifications of `element`, which is no user-defined feature itself.
HRESULT ListDressups(ZORBaseUnknown* element, Features& dressups) {
  OwnedList<Features> elementary;
  // A dress-up specification counts with all its elementary specifications. From another
  // specification, only those without several operands are taken.
  if (const ZORIFunctionalDressupSpecification_var dressup(element); dressup) {
    if (Failed(dressup->GetListOfElementaryFuncSpecs(elementary.Receive()))) return E_FAIL;
    dressups = *elementary;
    return S_OK;
  }
  const ZORIFunctionalSpecification_var specification(element);
  if (!specification || Failed(specification->GetListOfElementaryFuncSpecs(elementary.Receive())))
    return E_FAIL;
  for (const ZORIElementaryFunctionalSpecification_var each : *elementary) {
    ZORBoolean several = FALSE;
    // One entry that is null or can't answer makes the whole listing fail, rather than being left
    // out silently.
    if (!each || Failed(each->IsAMultiOperandsEFS(several))) return E_FAIL;
    if (!several) dressups.Append(each);  // one with several operands is an elementary import
  }
  return S_OK;
}

// Lists the dress-ups that the feature doesn't keep, and those that it keeps inactive.
HRESULT ListUnkeptAndInactive(const Features& dressups, ZORIUDFFunctionalSpecification& udf,
                              ZORBaseUnknown* element, ZORSoftwareConfiguration* configuration,
                              Features& notKept, Features& inactive) {
  // The debug flags replace the question to the feature. Deactivation is tested first and wins if
  // both are set. Forced activation leaves both lists as they are, which means that everything is
  // kept and active.
  if (TrevalonDynamicFlagsServices::ForceDeactivateAllDressupTargetForDebug()) {
    for (const ZORBaseUnknown_var& dressup : dressups) inactive.Append(dressup);
    return S_OK;
  }
  if (TrevalonDynamicFlagsServices::ForceActivateAllDressupTargetForDebug()) return S_OK;
  return ForEach(dressups, [&](ZORBaseUnknown& dressup) {
    // Both start as TRUE, and a feature that doesn't implement the question has its dress-ups kept
    // and active.
    ZORBoolean keep = TRUE, active = TRUE;
    const HRESULT asked = udf.IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification_var(&dressup),
                                                         element, configuration, keep, active);
    if (asked == E_NOTIMPL) return S_OK;
    if (Failed(asked)) return E_FAIL;
    // Not keeping goes before being inactive, so a dress-up lands in one list at most. With both
    // values FALSE it is only in `notKept`.
    if (!keep) {
      notKept.Append(&dressup);
    } else if (!active) {
      inactive.Append(&dressup);
    }
    return S_OK;
  });
}

// Lists the element itself if it is a specification, or the specifications in it if it is a set or body.
HRESULT ListSpecifications(ZORBaseUnknown* element, Features& specifications) {
  // A specification stands for itself, even if it holds others. What is neither a specification, a
  // set nor a body is a failure.
  if (ZORIFunctionalSpecification_var(element)) {
    specifications.Append(element);
    return S_OK;
  }
  OwnedList<Features> inside;
  if ((!ZORIFunctionalSet_var(element) && !ZORIFunctionalBody_var(element)) ||
      Failed(ListSpecificationsIn(element, inside)))
    return E_FAIL;
  specifications = *inside;
  return S_OK;
}

// Handles what ListSpecifications lists for each element. `handle` gets the element and the specification.
template <class Handle>
HRESULT ForEachSpecification(const Features& elements, Handle&& handle) {
  return ForEach(elements, [&](ZORBaseUnknown& element) {
    Features specifications;
    if (Failed(ListSpecifications(&element, specifications))) return E_FAIL;
    return ForEach(specifications,
                   [&](ZORBaseUnknown& specification) { return handle(element, specification); });
  });
}

void AppendAll(const Features& from, Features& to) {
  for (const ZORBaseUnknown_var& feature : from) to.Append(feature);
}

// Leaves the caller's pointer untouched when there is nothing to hand out, so it must have been
// set to null before. A list that is handed out belongs to the caller.
void HandOutIfAny(const Features& features, Features** list) {
  if (list && features.Size()) *list = new Features(features);
}

}  // namespace

HRESULT TrevalonUDFServices::InternalFuncSpecWithDresupEFS(ZORBaseUnknown* udf,
                                                           ZORSoftwareConfiguration* configuration,
                                                           ZORBaseUnknown* element, ZORBoolean& answer,
                                                           Features* dressups, Features* notKept,
                                                           Features* inactive) {
  answer = FALSE;
  // Needed even when no lists are wanted: a `udf` without this interface is a failure.
  const ZORIUDFFunctionalSpecification_var owner(udf);
  if (!owner) return E_FAIL;
  if (ZORIUDFFunctionalSpecification_var(element)) {
    OwnedList<Features> nested;
    // An instance whose elements can't be listed counts as one without dress-ups.
    if (Failed(ListUdfElements(element, nested))) return S_OK;
    // Goes down through nested instances by calling itself for each specification. `udf` stays the
    // outermost instance, so that one decides which dress-ups are kept, however deep they lie.
    const HRESULT searched = ForEachSpecification(*nested, [&](ZORBaseUnknown&, ZORBaseUnknown& each) {
      ZORBoolean hasDressups = FALSE;
      const HRESULT result =
          InternalFuncSpecWithDresupEFS(udf, configuration, &each, hasDressups, dressups, notKept, inactive);
      if (hasDressups) answer = TRUE;
      return result;
    });
    // Once a dress-up was found, the answer is sure, even if another element has failed. The lists may lack
    // what that element has.
    return answer ? S_OK : searched;
  }

  Features ownDressups;
  if (Failed(ListDressups(element, ownDressups))) return E_FAIL;
  // No dress-ups is a normal outcome: S_OK with the answer FALSE.
  if (!ownDressups.Size()) return S_OK;
  answer = TRUE;
  if (dressups) AppendAll(ownDressups, *dressups);
  // Sorting the dress-ups needs all three lists. If one is null, the other two only get what the
  // steps above have put in.
  return dressups && notKept && inactive
             ? ListUnkeptAndInactive(ownDressups, *owner, element, configuration, *notKept, *inactive)
             : S_OK;
}

HRESULT TrevalonUDFServices::UDFWithDresupEFS(ZORBaseUnknown* udf, ZORBoolean& answer, Features** dressups) {
  // The missing configuration does no harm, because it is used only for sorting dress-ups into
  // unkept and inactive, and neither list is asked for here.
  return UDFWithDresupEFS(udf, nullptr, answer, dressups, nullptr, nullptr, nullptr);
}

HRESULT TrevalonUDFServices::UDFWithDresupEFS(ZORBaseUnknown* udf, ZORSoftwareConfiguration* configuration,
                                              ZORBoolean& answer, Features** dressups,
                                              Features** specifications, Features** notKept,
                                              Features** inactive) {
  answer = FALSE;
  // The pointers are cleared before the first return, because HandOutIfAny sets only those for
  // which something was found. After each outcome, null means an empty list.
  for (Features** list : {dressups, specifications, notKept, inactive}) {
    if (list) *list = nullptr;
  }
  if (!udf) return ArgumentError();
  OwnedList<Features> elements;
  // Here a failed listing and an instance without elements look the same to the caller: S_FALSE
  // with the answer FALSE.
  if (Failed(ListUdfElements(udf, elements)) || !elements.Get()) return S_FALSE;

  Features allDressups, allSpecifications, allNotKept, allInactive;
  // The two lists are filled together or not at all. A caller who passes just one of them gets
  // null in it.
  const bool listsUnkept = notKept && inactive;
  const auto search = [&](ZORBaseUnknown& element, ZORBaseUnknown& specification) {
    // Without a list of dress-ups the search stops collecting at the first hit. If the first of
    // three specifications has one, `specifications` holds only that first one. A caller who needs
    // the full list must ask for the dress-ups too.
    if (answer && !dressups) return S_OK;  // the answer is known
    // Specifications that lie in a functional body are searched for dress-ups but not listed.
    if (!ZORIFunctionalBody_var(&element)) allSpecifications.Append(&specification);
    ZORBoolean hasDressups = FALSE;
    // The findings of one specification are gathered apart and joined to the totals only after its
    // call has succeeded.
    Features ownDressups, ownNotKept, ownInactive;
    if (Failed(InternalFuncSpecWithDresupEFS(udf, configuration, &specification, hasDressups, &ownDressups,
                                             listsUnkept ? &ownNotKept : nullptr,
                                             listsUnkept ? &ownInactive : nullptr)))
      return E_FAIL;
    if (hasDressups) answer = TRUE;
    AppendAll(ownDressups, allDressups);
    AppendAll(ownNotKept, allNotKept);
    AppendAll(ownInactive, allInactive);
    return S_OK;
  };
  const HRESULT searched = ForEachSpecification(*elements, search);
  HandOutIfAny(InOrderOfMaking(allDressups), dressups);  // a dress-up may stand on older ones
  HandOutIfAny(allSpecifications, specifications);
  HandOutIfAny(allNotKept, notKept);
  HandOutIfAny(allInactive, inactive);
  // A dress-up that was found makes the answer sure, so a failure of another specification is
  // dropped; the lists may then be incomplete. Without a hit, the code of the search goes out.
  return answer ? S_OK : searched;
}
