// Lists the templates of a part, and what an instance of a template holds.
#include "ArgumentError.h"
#include "CallersList.h"
#include "Features.h"
#include "ForEach.h"
#include "MissingClass.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORIUdfFeatureSet.h"

namespace {

// Handles each specification in a set, or in another element that holds some. Succeeds also when there is
// none.
template <class Handle>
HRESULT ForEachSpecificationIn(ZORBaseUnknown* element, Handle&& handle) {
  OwnedList<Features> specifications;
  if (Failed(TrevalonServices::ListAllFunctionalChildren(element, specifications.Receive(),
                                                         ZORIFunctionalSpecification::ClassName(),
                                                         ZORFmFuncElemType_Specification))) {
    return E_FAIL;
  }
  return ForEach(*specifications, handle);
}

// Besides adding a match, reports it through `isOfType`, from which GetListOfUDFFunctionalElements
// decides whether it still has to look inside the element.
HRESULT AddIfOfType(ZORBaseUnknown& element, ZORFmFunctionalType type, Features*& elements,
                    ZORBoolean& isOfType) {
  if (Failed(TrevalonInternalServices::IsAFunctional(&element, type, isOfType))) return E_FAIL;
  if (isOfType) CallersList(elements).Append(&element);
  return S_OK;
}

}  // namespace

HRESULT TrevalonUDFServices::GetListOfFunctionalUDFs(ZORBaseUnknown* object, Features*& udfs) {
  if (!object) return ArgumentError();
  // `object` may be an element of the part: the search starts from its part, not from the object.
  const ZORIDescendants_var part(PartOf(object));
  if (!part) return E_FAIL;
  ZORListValZORISpecObject_var sets;
  part->GetDirectChildren(ZORIUdfFeatureSet::ClassName(), sets);
  return ForEach(sets, [&](ZORISpecObject& child) {
    const ZORIUdfFeatureSet_var set(&child);
    if (!set) return S_OK;
    OwnedList<Features> features;
    set->GetListOfUserFeatures(features.Receive());
    // The list itself tells whether the call worked. A null list is a failure, while an empty one
    // is just a set without features.
    if (!features.Get()) return E_FAIL;
    return ForEach(*features, [&](ZORBaseUnknown& feature) {
      const ZORIFunctionalSpecification_var specification(&feature);
      // Features in the set that are no specifications are left out without an error.
      if (specification) CallersList(udfs).Append(specification);
      return S_OK;
    });
  });
}

HRESULT TrevalonUDFServices::GetListOfUDFFunctionalElements(ZORBaseUnknown* specification,
                                                            Features*& elements,
                                                            const ZORFmFunctionalType& type) {
  if (!specification) return ArgumentError();
  const ZORIUdfFeatureInstancePrivate_var instance(specification);
  OwnedList<Features> components;
  // The instance must offer both interfaces and give a list of components. An empty list passes
  // here and becomes S_FALSE in the overload below.
  if (!instance || !ZORIFunctionalSpecification_var(specification) ||
      Failed(instance->GetComponents(components.Receive())) || !components.Get()) {
    return E_FAIL;
  }
  return GetListOfUDFFunctionalElements(*components, elements, type);
}

HRESULT TrevalonUDFServices::GetListOfUDFFunctionalElements(const Features& candidates, Features*& elements,
                                                            const ZORFmFunctionalType& type) {
  if (!candidates.Size()) return S_FALSE;
  // The caller's list may be null or already hold entries, so only growth counts as a result. With
  // 3 entries before and 3 after, the code is S_FALSE; with 5 after, it is S_OK.
  const int sizeBefore = elements ? elements->Size() : 0;
  const HRESULT listed = ForEach(candidates, [&](ZORBaseUnknown& candidate) {
    ZORBoolean isOfType = FALSE;
    if (Failed(AddIfOfType(candidate, type, elements, isOfType))) return E_FAIL;
    // A candidate that matches is taken whole and isn't opened. Only a set that doesn't match by
    // itself is searched further.
    if (isOfType || !ZORIFunctionalSet_var(&candidate)) return S_OK;
    // When sets are wanted, this set is the result, so it is added as it is and its specifications
    // aren't looked at.
    if (type == ZORFmFunctionalType_FunctionalSet) {
      CallersList(elements).Append(&candidate);
      return S_OK;
    }
    return ForEachSpecificationIn(&candidate, [&](ZORBaseUnknown& specification) {
      return AddIfOfType(specification, type, elements, isOfType);
    });
  });
  // Entries added before the failure stay in the caller's list.
  if (Failed(listed)) return E_FAIL;
  return elements && elements->Size() > sizeBefore ? S_OK : S_FALSE;
}

HRESULT TrevalonUDFServices::GetAllUDFFunctionalResultToConnects(ZORBaseUnknown* specification,
                                                                 ZORListValZORISpecObject_var& frtcs,
                                                                 ZORListValZORUnicodeString* operands) {
  if (!specification) return ArgumentError();
  OwnedList<Features> elements;
  // An instance whose elements can't be listed is treated like one without results, so the failure
  // becomes S_FALSE.
  if (Failed(GetListOfUDFFunctionalElements(specification, elements.Receive(),
                                            ZORFmFunctionalType_AllFunctionalElement)) ||
      !elements.Get()) {
    return S_FALSE;
  }
  // Adds the results of one specification. They are read into a local vector first, so a
  // specification that fails adds nothing to the caller's lists.
  const auto addResults = [&](ZORBaseUnknown& element) {
    std::vector<ResultToConnect> results;
    if (Failed(TrevalonFRTCServices::CheckTellsResults(&element)) ||
        Failed(ReadResultsToConnect(&element, ZORFmManageContribution_Basic, results))) {
      return E_FAIL;
    }
    // The elementary specifications of a dress-up tell its results, but only its application can connect
    // them.
    if (!results.empty() && !ZORIFunctionalSpecificationDescription_var(&element))
      return ReturnMissingApplication(&element);
    // Both lists grow in step. If they have the same length at the start, the operand at a
    // position belongs to the result at that position.
    for (const ResultToConnect& result : results) {
      frtcs.Append(result.frtc);
      if (operands) operands->Append(result.operand);
    }
    return S_OK;
  };
  // The listing above may hold sets as well as specifications, since a matching set is taken
  // whole. A specification is asked directly; another element is asked through the specifications
  // in it.
  const HRESULT listed = ForEach(*elements, [&](ZORBaseUnknown& element) {
    return ZORIFunctionalSpecification_var(&element) ? addResults(element)
                                                     : ForEachSpecificationIn(&element, addResults);
  });
  if (Failed(listed)) return E_FAIL;
  return frtcs.Size() ? S_OK : S_FALSE;
}

HRESULT TrevalonUDFServices::GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body) {
  if (!element || !body) return ArgumentError();
  *body = nullptr;
  // The real place in the tree goes before the remembered one, which is only asked when this
  // fails.
  const HRESULT placed = TrevalonFunctionalBodyServices::GetFunctionalBody(element, body);
  if (Succeeded(placed)) return placed;
  // An instance without place may remember the body that it will go to.
  ZORBaseUnknown_var remembered;
  ZORBoolean flag = FALSE;
  // The flag is read only because the call demands it. If nothing is remembered, the caller gets
  // the code of the first search, not that of the cache.
  if (Failed(GetUDFFuncBodyInUDFDataCache(element, &remembered.Receive(), flag))) return placed;
  ZORIFunctionalBody_var found(remembered);
  // What is remembered is held as a general object, so it must still prove to be a functional body
  // before it is handed out.
  return found ? HandOut(found, body) : placed;
}
