// The marks of functional sets stay right when their content changes. Most changes can be told from the marks
// alone; only the others make the set count again.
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

HRESULT Count(ZORBaseUnknown* element, GhostCount& count) {
  return ZORIFunctionalSpecification_var(element) ? count.Add(element) : count.AddFrom(element);
}

HRESULT MarkOfElement(ZORBaseUnknown* element, GhostMark& mark) {
  if (!ZORIFunctionalSpecification_var(element)) return ReadGhostMark(element, mark);
  GhostCount count;
  const HRESULT counted = count.Add(element);
  mark = count.GetMark();
  return counted;
}

HRESULT Follow(ZORBaseUnknown* set, ZORBaseUnknown* element, GhostMark ofElement, bool joins) {
  GhostMark mark = NoGhost;
  if (Failed(ReadGhostMark(set, mark))) return E_FAIL;
  const bool stays = joins ? mark == Mixed || mark == ofElement : mark == NoGhost;
  if (stays) return S_OK;
  GhostCount count;
  if (Failed(count.AddFrom(set, element)) || (joins && Failed(Count(element, count)))) return E_FAIL;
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

  // The functional body is marked in place of its root set.
  bool all = true;
  for (ZORISpecObject_var set(father); set; set = FatherOf(set)) {
    if (ZORIFunctionalSet_var(set) && !IsARootSet(set) && Failed(Follow(set, element, mark, joins)))
      all = false;
    if (ZORIFunctionalBody_var(set)) break;
  }
  return all ? S_OK : E_FAIL;
}
