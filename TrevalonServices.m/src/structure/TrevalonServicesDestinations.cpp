// Finds where new functional elements go, and the tools around functional bodies. A global specification is
// the only one of its kind in its body.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "IsUnder.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGeometricalElement.h"
#include "ZORIPrtPart.h"

namespace {

using InternalBodies = TrevalonFunctionalBodyInternalServices;

struct Destination {
  ZORBaseUnknown_var feature;
  bool isFromPath = false;
  bool isRootSet = false;
};

HRESULT SetDestination(const ZORBaseUnknown_var& feature, Destination& destination) {
  destination.feature = feature;
  return feature ? S_OK : E_FAIL;
}

HRESULT SetRootSetAsDestination(const ZORISpecObject_var& rootSet, Destination& destination) {
  destination.isRootSet = rootSet;
  return SetDestination(rootSet, destination);
}

// The kind of the element to insert, as far as this decides where the element goes.
ZORFmFuncElemType KindOf(ZORBaseUnknown* element) {
  if (ZORIFunctionalSpecification_var(element)) {
    return TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(element) ? ZORFmFuncElemType_GlobalSpec
                                                                               : ZORFmFuncElemType_LocalSpec;
  }
  const bool isBody = ZORIFunctionalBody_var(element);
  if (ZORIFunctionalSet_var(element)) return isBody ? ZORFmFuncElemType_MainSet : ZORFmFuncElemType_Set;
  return isBody ? ZORFmFuncElemType_Body : static_cast<ZORFmFuncElemType>(0);
}

// Finds the place for an element that is to go to a target. S_FALSE: the target doesn't tell any place.
class DestinationSearch {
 public:
  DestinationSearch(ZORBaseUnknown* element, ZORBaseUnknown* father)
      : m_element(element), m_father(father), m_kind(KindOf(element)) {}

  ZORFmFuncElemType GetKind() const { return m_kind; }

  HRESULT At(ZORBaseUnknown* target, Destination& destination) const {
    destination = {};
    // The search is only for specifications, functional sets, and main functional sets with result.
    if (m_kind < ZORFmFuncElemType_LocalSpec || m_kind > ZORFmFuncElemType_MainSet) return E_FAIL;
    const HRESULT result = m_kind == ZORFmFuncElemType_MainSet ? FindForBody(target, destination)
                                                               : FindForContent(target, destination);
    if (Failed(result)) destination = {};
    // Once there is a place, errors from the search don't matter.
    if (result == S_OK) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return result;
  }

  // Finds the place where the designer works. When there is a father, the current set is no place for an
  // element that lies in this set, or holds it.
  Destination AtCurrentFeature() const {
    ZORISpecObject_var current;
    Destination place;
    TrevalonBasicServices::GetCurrentFeature(m_father ? m_father : m_element, &current.Receive());
    if (current) At(current, place);
    const bool isOwnSet = m_father && ZORIFunctionalSet_var(place.feature) &&
                          (IsUnder(m_element, place.feature) || IsOrLiesIn(place.feature, m_element));
    return isOwnSet ? Destination() : place;
  }

 private:
  // Finds the place of a specification or a set.
  HRESULT FindForContent(ZORBaseUnknown* target, Destination& destination) const {
    const bool isBody = ZORIFunctionalBody_var(target);
    if (ZORIFunctionalSet_var(target)) {
      // What goes to the body itself lies in its root set, if there is one, and so does each global
      // specification.
      if (isBody || m_kind == ZORFmFuncElemType_GlobalSpec) {
        if (const ZORISpecObject_var rootSet = RootSetOf(target); rootSet) {
          return SetRootSetAsDestination(rootSet, destination);
        }
      }
      return SetDestination(target, destination);
    }
    if (isBody) return SetDestination(target, destination);
    const ZORPathElement_var path = AsPath(target);
    if (path) return FindAlongPath(path, destination);

    // A tool or a shape leads to the functional set or body around it, else to the body that has its result
    // there. Where there is no such body, the place is a tool that can hold a new body.
    const bool isTool = ZORIBasicTool_var(target);
    if (!isTool && !ZORIGeometricalElement_var(target)) return S_FALSE;
    if (const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(target); set) {
      return ZORIFunctionalBody_var(set) ? SetRootSetAsDestination(RootSetOf(set), destination)
                                         : SetDestination(set, destination);
    }
    if (!isTool) return FindFromToolAround(target, destination);
    const ZORIFunctionalBody_var body = BodyOf(target);
    return body ? FindForContent(body, destination) : FindValidTool(target, destination);
  }

  // Finds the place of a functional body.
  HRESULT FindForBody(ZORBaseUnknown* target, Destination& destination) const {
    if (ZORIFunctionalBody_var(target)) {
      // A functional body as target is no place for another one. When the target is the father, this is no
      // failure: S_FALSE only tells that the search has found no place there.
      return m_father && m_father->IsEqual(target) ? S_FALSE : E_FAIL;
    }
    const ZORPathElement_var path = AsPath(target);
    if (path) {
      ZORIBasicTool_var tool;
      if (Failed(TrevalonBaseUIServices::GetValidFatherToolInPath(path, &tool.Receive()))) return S_FALSE;
      return tool ? FindForBody(tool, destination) : E_FAIL;
    }
    if (ZORIBasicTool_var(target)) return FindValidTool(target, destination);
    if (!ZORIGeometricalElement_var(target)) return S_FALSE;
    const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(target);
    return set ? SetDestination(set, destination) : FindFromToolAround(target, destination);
  }

  // The place is the set that was selected, or that holds what was selected. Global specifications go to the
  // root set, and so does what would go to the main set. Without a set on the path, the place is the body.
  HRESULT FindAlongPath(ZORPathElement* path, Destination& destination) const {
    ZORIFunctionalSet_var set;
    ZORIFunctionalBody_var body;
    if (Failed(TrevalonBaseUIServices::GetFunctionalSetInPath(path, &set.Receive()))) {
      const HRESULT found = TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &body.Receive());
      return Failed(found) ? S_FALSE : SetDestination(body, destination);
    }
    if (!set) return E_FAIL;
    if (m_kind == ZORFmFuncElemType_GlobalSpec) {
      TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &body.Receive());
      set = body;
      if (!set) return E_FAIL;
    } else if (const ZORIFunctionalSet_var nearest = SetAtEndOf(path); nearest) {
      set = nearest;
    }
    destination.isFromPath = true;
    const bool isBody = ZORIFunctionalBody_var(set) || IsARootSet(set);
    const ZORISpecObject_var rootSet = isBody ? RootSetOf(set) : nullptr;
    return rootSet ? SetRootSetAsDestination(rootSet, destination) : SetDestination(set, destination);
  }

  static ZORIFunctionalSet_var SetAtEndOf(ZORPathElement* path) {
    ZORISpecObject_var selected;
    TrevalonBaseUIServices::GetSelectedFuncElem(path, &selected.Receive());
    const ZORIFunctionalSet_var set(selected);
    return set ? set : AncestorOf<ZORIFunctionalSet>(selected);
  }

  HRESULT FindFromToolAround(ZORBaseUnknown* target, Destination& destination) const {
    const ZORIBasicTool_var tool = AncestorOf<ZORIBasicTool>(target);
    return tool ? At(tool, destination) : S_FALSE;
  }

  // Finds the tool that can hold a functional body of the result type that the element needs. A body is asked
  // for its type before its father is, since a father that is a set may tell the type of another body. For
  // other elements, the father is asked first.
  HRESULT FindValidTool(ZORBaseUnknown* target, Destination& destination) const {
    const bool isBody = m_kind == ZORFmFuncElemType_MainSet;
    ZORFmResultType type = ZORFmResultType_None;
    for (ZORBaseUnknown* const asked : {isBody ? m_element : m_father, isBody ? m_father : m_element}) {
      if (asked && Succeeded(TrevalonFunctionalResultServices::GetResultType(asked, type, ""))) break;
    }
    ZORISpecObject_var tool;
    ZORBoolean fromReference = FALSE;
    int position = -1;
    if (Failed(InternalBodies::GetValidFatherToolForMainFuncSet(m_element, nullptr, nullptr,
                                                                ZORFmDesignMode_None, target, type,
                                                                &tool.Receive(), fromReference, position))) {
      return E_FAIL;
    }
    return tool ? SetDestination(tool, destination) : S_FALSE;
  }

  ZORBaseUnknown* m_element;
  ZORBaseUnknown* m_father;
  ZORFmFuncElemType m_kind;
};

// Whether the candidate belongs to the father: its set lies in the father, or it is the solid body around the
// father.
HRESULT IsAggregatedByFunctionalFather(ZORBaseUnknown* candidate, ZORBaseUnknown* father,
                                       ZORBoolean& answer) {
  ZORBaseUnknown_var set(ZORIFunctionalSet_var{candidate});
  if (!set) set = AncestorOf<ZORIFunctionalSet>(candidate);
  if (set) return TrevalonBasicServices::IsAggregatedBy(set, father, answer);
  ZORBoolean isSolid = FALSE;
  if (!ZORIFunctionalBody_var(father)) return S_OK;
  if (Failed(TrevalonBasicServices::IsASolidBody(candidate, isSolid))) return E_FAIL;
  return isSolid ? TrevalonBasicServices::IsAggregatedBy(father, candidate, answer) : S_OK;
}

// Chooses the candidate if it belongs to the father, or if there is no father. S_FALSE: it isn't chosen.
HRESULT ChooseIfOfFather(const Destination& candidate, ZORBaseUnknown* father, Destination& chosen) {
  if (!candidate.feature) return S_FALSE;
  ZORBoolean accepted = !father || candidate.feature == father ? TRUE : FALSE;
  if (!accepted && Failed(IsAggregatedByFunctionalFather(candidate.feature, father, accepted))) return E_FAIL;
  if (!accepted) return S_FALSE;
  chosen = candidate;
  return S_OK;
}

}  // namespace

// Finds the feature that receives the element. Without `search`, this is the father itself. With `search`,
// the place that the path leads to is tried first, then the place where the designer works. Each is taken
// only if it belongs to the father, or if there is no father. Else the element goes to the father's own
// place. `position` is the fixed place of a global specification in the root set, else -1.
HRESULT TrevalonServices::GetValidTargetDestination(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                    ZORPathElement* path, const ZORBoolean& search,
                                                    ZORBaseUnknown** destination, ZORBoolean& setFromPath,
                                                    ZORBoolean& rootSet, int& position) {
  position = -1;
  if (!element || !destination) return ArgumentError();
  *destination = nullptr;
  setFromPath = rootSet = FALSE;
  const DestinationSearch find(element, father);
  Destination ofFather, ofPath, chosen;
  if (father && Failed(find.At(father, ofFather))) return E_FAIL;
  if (path && Failed(find.At(path, ofPath))) return E_FAIL;
  setFromPath = ofPath.isFromPath ? TRUE : FALSE;

  // With `search`, a global specification goes to the body's root set, whichever set is the target.
  const bool isGlobal = find.GetKind() == ZORFmFuncElemType_GlobalSpec;
  ZORBaseUnknown* const requiredFather = isGlobal && ofFather.isRootSet ? ofFather.feature.Get() : father;
  if (search != TRUE) {
    chosen.feature = father;
  } else if (const HRESULT alongPath = ChooseIfOfFather(ofPath, requiredFather, chosen); alongPath != S_OK) {
    if (Failed(alongPath)) return E_FAIL;
    const HRESULT atCurrent = ChooseIfOfFather(find.AtCurrentFeature(), requiredFather, chosen);
    // If the path led somewhere, a failure here doesn't matter: the father's own place is taken.
    if (Failed(atCurrent) && !ofPath.feature) return E_FAIL;
    if (atCurrent != S_OK) {
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
      if (Failed(ChooseIfOfFather(ofFather, requiredFather, chosen))) return E_FAIL;
    }
  }
  if (!chosen.feature) return E_FAIL;
  rootSet = chosen.isRootSet ? TRUE : FALSE;

  if (isGlobal) {
    using Specifications = TrevalonFunctionalSpecificationServices;
    if (Says(&Specifications::SameGlobalFuncSpecAlreadyExist, father, element))
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ThereIsOne, father, element,
                            " Same Global Functional Specification already exist in Functional Body");
    if (IsARootSet(chosen.feature) &&
        Failed(Specifications::GetGlobalFuncSpecPositionInSpecTree(element, position)))
      return E_FAIL;
  }
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return HandOut(chosen.feature, destination);
}

HRESULT TrevalonServices::GetCurrentTool(ZORBaseUnknown* element, ZORISpecObject** tool) {
  if (!element || !tool) return ArgumentError();
  *tool = nullptr;
  const ZORIPrtPart_var part = PartOf(element);
  ZORISpecObject_var current;
  if (part) part->GetCurrentTool(current.Receive());
  return current ? GetExternalTool(current, tool) : E_FAIL;
}

HRESULT TrevalonServices::GetExternalTool(ZORBaseUnknown* element, ZORISpecObject** tool) {
  if (!element || !tool) return ArgumentError();
  *tool = nullptr;
  if (ZORIPrtPart_var(element)) return E_FAIL;
  ZORBoolean isCFE = FALSE;
  const bool isTool = ZORIBasicTool_var(element);
  if (isTool && Failed(TrevalonCFEServices::IsACFE(element, isCFE))) return E_FAIL;
  if (!isTool || isCFE) {
    ZORBoolean created = FALSE;
    return TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
        element, tool, ZORFmCreationMode_Retrieve, created, "", nullptr);
  }
  ZORISpecObject_var itself(element);
  if (ZORIPrtPart_var(FatherOf(itself))) return HandOut(itself, tool);

  ZORBaseUnknown_var shown;
  if (Failed(TrevalonBasicServices::GetVisibleFeature(element, &shown.Receive())) || !shown) return E_FAIL;
  const ZORISpecObject_var mainSet = MainSetOf(shown);
  // A main functional set is a tool itself, but the tool around it is asked for.
  const ZORISpecObject_var outside = mainSet ? FatherOf(mainSet) : ZORISpecObject_var(shown);
  return outside ? TrevalonBasicServices::GetMasterFatherTool(outside, tool, ZORMbiToolType_Any) : E_FAIL;
}
