// Tells whether an element can be linked or shown, and switches what it holds on or off.
#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "IsUnder.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMechanicalProperties.h"
#include "ZORISpecObject.h"

namespace {

// Whether the modifier has a result of its own for one of the operands. This result takes the place of the
// modified one. The answer is also yes for a modifier without description.
bool ReplacesResult(ZORBaseUnknown* modifier, const ZORListValZORUnicodeString& operands) {
  const ZORIFunctionalSpecificationDescription_var description(modifier);
  if (!description) return true;
  for (const ZORUnicodeString& operand : operands) {
    ZORBaseUnknown_var frtc;
    description->GetFunctionalResultToConnect(operand, &frtc.Receive());
    if (frtc && Says(&TrevalonGNServices::HasAScope, frtc)) return true;
  }
  return false;
}

// Tells whether a modifier has a result of its own in place of one of the element's results.
HRESULT IsReplaced(ZORBaseUnknown* element, bool& isReplaced) {
  isReplaced = false;
  const ZORIFmLocalModifierMngt_var management(element);
  ZORBoolean isModified = FALSE;
  if (!management || Failed(management->IsLocallyModified(isModified)) || !isModified) return S_OK;
  OwnedList<Features> modifiers;
  management->GetLocalModifiers(modifiers.Receive());
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORUnicodeString operands;
  if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(element, frtcs, &operands, nullptr,
                                                                    nullptr, ZORFmManageContribution_All))) {
    return E_FAIL;
  }
  isReplaced = std::ranges::any_of(*modifiers,
                                   [&](const auto& modifier) { return ReplacesResult(modifier, operands); });
  return S_OK;
}

bool ModifiesOthers(ZORBaseUnknown* element) {
  OwnedList<Features> modified;
  ReadModified(element, modified);
  return modified.Size() > 0;
}

// Whether the child lies in a specification under the element, such as an instance of a template. Then it is
// switched off with this specification, and keeps its own state for later.
bool GoesWithItsSpecification(ZORBaseUnknown* child, ZORBaseUnknown* element) {
  const ZORIFunctionalSpecification_var holder = AncestorOf<ZORIFunctionalSpecification>(child);
  return holder && IsUnder(holder, element);
}

}  // namespace

// Tells whether the updates would form a cycle if the element were linked to the target.
HRESULT TrevalonServices::DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                     ZORBoolean& cycle,
                                                     const ZORIFunctionalServices::FMDetectUpdateCycle& mode,
                                                     Features* cycleElements) {
  cycle = TRUE;
  if (!element || !target) return ArgumentError();
  if (!ZORISpecObject_var(element)) return E_FAIL;
  // An element without father contributes to no solid, nor does one in a template.
  const auto tellNoCycle = [&] {
    cycle = FALSE;
    return S_FALSE;
  };
  const ZORISpecObject_var father = FatherOf(element);
  if (!father) return tellNoCycle();

  Features implicitLinks;
  if (mode == ZORIFunctionalServices::DetectUpdateCycle_WithCFE && ZORIFunctionalSpecification_var(element)) {
    ZORBoolean isTemplate = FALSE;
    if (Failed(TrevalonUDFServices::IsAnUDFTemplateOrInternalOfUdfTemplate(father, isTemplate)))
      return E_FAIL;
    if (isTemplate) return tellNoCycle();
    // The element contributes to the result and to the elements of its operands. These need it, even if no
    // link tells that yet.
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(element, &result.Receive(), "");
    if (result) implicitLinks.Append(result);
    if (Failed(GetImplicitLinkedBuckets(element, implicitLinks))) return E_FAIL;
  }
  Features visited;
  ZORBoolean noCycle = FALSE;
  const HRESULT searched =
      TrevalonBasicServices::HasNoSpecCycle(element, target, visited, noCycle, &implicitLinks, cycleElements);
  cycle = noCycle ? FALSE : TRUE;
  return searched;
}

HRESULT TrevalonServices::EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent) {
  transparent = FALSE;
  if (!element) return ArgumentError();
  const ZORIMechanicalProperties_var properties(element);
  const bool isActive = !properties || !properties->IsInactive();
  bool isReplaced = false;
  if (Failed(IsReplaced(element, isReplaced))) return E_FAIL;
  transparent = (isActive || ModifiesOthers(element)) && !isReplaced;
  return S_OK;
}

// Switches what the element holds on or off, not the element itself.
HRESULT TrevalonServices::ActivateOrDeactivateComponent(ZORBaseUnknown* element, ZORBoolean active,
                                                        ZORBoolean allLevels, ZORBoolean updateResult) {
  if (!element) return ArgumentError();
  OwnedList<Features> children;
  const auto listChildren = allLevels ? &ListAllFunctionalChildren : &ListDirectFunctionalChildren;
  if (Failed(
          listChildren(element, children.Receive(), ZORISpecObject::ClassName(), ZORFmFuncElemType_InSet))) {
    return E_FAIL;
  }
  bool resultMayChange = false;
  const HRESULT switched = ForEach(*children, [&](ZORBaseUnknown& child) {
    if (GoesWithItsSpecification(&child, element)) return S_OK;
    if (ZORIFunctionalSpecification_var(&child)) resultMayChange = true;
    return InApplicationFrame([&] { return TrevalonActivityServices::SwapActivity(&child, active); });
  });
  if (Failed(switched) || !resultMayChange || !updateResult) return switched;
  ZORBoolean unused = FALSE;
  return TrevalonFunctionalResultServices::UpdateFunctionalResult(element, unused);
}
