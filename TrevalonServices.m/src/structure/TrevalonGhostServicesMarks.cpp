// Keeps the ghost marks of functional sets right when their content changes. A set counts its specifications
// again only when its old mark may have become wrong.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "GhostCount.h"
#include "PlaceInPart.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGhostServices.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

namespace {

constexpr GhostMark Mixed = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_Mixed;
constexpr GhostMark NoGhost = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;

HRESULT CountElement(ZORBaseUnknown* element, GhostCount& count) {
  return ZORIFunctionalSpecification_var(element) ? count.Add(element) : count.AddFrom(element);
}

HRESULT MarkOfElement(ZORBaseUnknown* element, GhostMark& mark) {
  if (!ZORIFunctionalSpecification_var(element)) return ReadGhostMark(element, mark);
  GhostCount count;
  const HRESULT counted = count.Add(element);
  mark = count.GetMark();
  return counted;
}

// Brings the mark of the set up to date when the element joins it, or leaves it.
HRESULT UpdateSetMark(ZORBaseUnknown* set, ZORBaseUnknown* element, GhostMark elementMark, bool joins) {
  GhostMark mark = NoGhost;
  if (Failed(ReadGhostMark(set, mark))) return E_FAIL;
  const bool isStillRight = joins ? mark == Mixed || mark == elementMark : mark == NoGhost;
  if (isStillRight) return S_OK;
  GhostCount count;
  // The element is counted apart, and only if it joins. An element that leaves may still lie in the set, but
  // doesn't count any more.
  if (Failed(count.AddFrom(set, element)) || (joins && Failed(CountElement(element, count)))) return E_FAIL;
  return WriteGhostMark(set, count.GetMark());
}

}  // namespace

HRESULT TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(
    ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind) {
  if (!father || !element) return ArgumentError();
  const bool isSet = ZORIFunctionalSet_var(element);
  if (!ZORIFunctionalSet_var(father) || (!isSet && !ZORIFunctionalSpecification_var(element)) ||
      TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(element)) {
    return S_OK;
  }
  const bool joins =
      kind >= ZORIFmInit::FMAggregation_Append && kind <= ZORIFmInit::FMAggregation_AppendOtherFuncBody;
  const bool leaves =
      kind >= ZORIFmInit::FMAggregation_Remove && kind <= ZORIFmInit::FMAggregation_RemoveOtherFuncBody;
  GhostMark mark = NoGhost;
  if ((!joins && !leaves) || Failed(MarkOfElement(element, mark))) return E_FAIL;

  // A root set has no mark: the functional body has one in its place.
  bool allUpdated = true;
  for (ZORISpecObject_var set(father); set; set = FatherOf(set)) {
    if (ZORIFunctionalSet_var(set) && !IsARootSet(set) && Failed(UpdateSetMark(set, element, mark, joins)))
      allUpdated = false;
    if (ZORIFunctionalBody_var(set)) break;
  }
  return allUpdated ? S_OK : E_FAIL;
}
