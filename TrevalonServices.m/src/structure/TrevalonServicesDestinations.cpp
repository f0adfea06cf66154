// Where new functional elements go, and the tools of the part that stand for functional bodies.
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

HRESULT Give(const ZORBaseUnknown_var& feature, Destination& destination) {
  destination.feature = feature;
  return feature ? S_OK : E_FAIL;
}

HRESULT GiveRootSet(const ZORISpecObject_var& rootSet, Destination& destination) {
  destination.isRootSet = rootSet;
  return Give(rootSet, destination);
}

// The kind of the element to insert, as far as it decides where it goes.
ZORFmFuncElemType KindOf(ZORBaseUnknown* element) {
  if (ZORIFunctionalSpecification_var(element)) {
    return TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(element) ? ZORFmFuncElemType_GlobalSpec
                                                                               : ZORFmFuncElemType_LocalSpec;
  }
  const bool isBody = ZORIFunctionalBody_var(element);
  if (ZORIFunctionalSet_var(element)) return isBody ? ZORFmFuncElemType_MainSet : ZORFmFuncElemType_Set;
  return isBody ? ZORFmFuncElemType_Body : static_cast<ZORFmFuncElemType>(0);
}

// Finds where an element goes that is aimed at a target. S_FALSE without destination: the target says
// nothing.
class DestinationSearch {
 public:
  DestinationSearch(ZORBaseUnknown* element, ZORBaseUnknown* father)
      : m_element(element), m_father(father), m_kind(KindOf(element)) {}

  ZORFmFuncElemType GetKind() const { return m_kind; }

  HRESULT At(ZORBaseUnknown* target, Destination& destination) const {
    destination = {};
    if (m_kind < ZORFmFuncElemType_LocalSpec || m_kind > ZORFmFuncElemType_MainSet) return E_FAIL;
    const HRESULT result =
        m_kind == ZORFmFuncElemType_MainSet ? ForBody(target, destination) : ForContent(target, destination);
    if (Failed(result)) destination = {};
    if (result == S_OK) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return result;
  }

 private:
  HRESULT ForContent(ZORBaseUnknown* target, Destination& destination) const {
    const bool isBody = ZORIFunctionalBody_var(target);
    if (ZORIFunctionalSet_var(target)) {
      if (isBody || m_kind == ZORFmFuncElemType_GlobalSpec) {
        if (const ZORISpecObject_var rootSet = RootSetOf(target); rootSet) {
          return GiveRootSet(rootSet, destination);
        }
      }
      return Give(target, destination);
    }
    if (isBody) return Give(target, destination);
    const ZORPathElement_var path = AsPath(target);
    if (path) return AlongPath(path, destination);

    const bool isTool = ZORIBasicTool_var(target);
    if (!isTool && !ZORIGeometricalElement_var(target)) return S_FALSE;
    if (const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(target); set) {
      return ZORIFunctionalBody_var(set) ? GiveRootSet(RootSetOf(set), destination) : Give(set, destination);
    }
    if (!isTool) return FromToolAround(target, destination);
    const ZORIFunctionalBody_var body = BodyOf(target);
    return body ? ForContent(body, destination) : InValidTool(target, destination);
  }

  HRESULT ForBody(ZORBaseUnknown* target, Destination& destination) const {
    if (ZORIFunctionalBody_var(target)) {
      return m_father && m_father->IsEqual(target) ? S_FALSE : E_FAIL;
    }
    const ZORPathElement_var path = AsPath(target);
    if (path) {
      ZORIBasicTool_var tool;
      if (Failed(TrevalonBaseUIServices::GetValidFatherToolInPath(path, &tool.Receive()))) return S_FALSE;
      return tool ? ForBody(tool, destination) : E_FAIL;
    }
    if (ZORIBasicTool_var(target)) return InValidTool(target, destination);
    if (!ZORIGeometricalElement_var(target)) return S_FALSE;
    const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(target);
    return set ? Give(set, destination) : FromToolAround(target, destination);
  }

  // The set that was selected, or that holds what was selected. A global specification goes to the root set
  // of the body.
  HRESULT AlongPath(ZORPathElement* path, Destination& destination) const {
    ZORIFunctionalSet_var set;
    ZORIFunctionalBody_var body;
    if (Failed(TrevalonBaseUIServices::GetFunctionalSetInPath(path, &set.Receive()))) {
      const HRESULT found = TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &body.Receive());
      return Failed(found) ? S_FALSE : Give(body, destination);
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
    return rootSet ? GiveRootSet(rootSet, destination) : Give(set, destination);
  }

  static ZORIFunctionalSet_var SetAtEndOf(ZORPathElement* path) {
    ZORISpecObject_var selected;
    TrevalonBaseUIServices::GetSelectedFuncElem(path, &selected.Receive());
    const ZORIFunctionalSet_var set(selected);
    return set ? set : AncestorOf<ZORIFunctionalSet>(selected);
  }

  HRESULT FromToolAround(ZORBaseUnknown* target, Destination& destination) const {
    const ZORIBasicTool_var tool = AncestorOf<ZORIBasicTool>(target);
    return tool ? At(tool, destination) : S_FALSE;
  }

  // The tool that can take a functional body with the result that the father, or the element, has. A body
  // tells itself: the father may be a set beside one of another kind.
  HRESULT InValidTool(ZORBaseUnknown* target, Destination& destination) const {
    const bool isBody = m_kind == ZORFmFuncElemType_MainSet;
    ZORFmResultType type = ZORFmResultType_None;
    for (ZORBaseUnknown* const told : {isBody ? m_element : m_father, isBody ? m_father : m_element}) {
      if (told && Succeeded(TrevalonFunctionalResultServices::GetResultType(told, type, ""))) break;
    }
    ZORISpecObject_var tool;
    ZORBoolean fromReference = FALSE;
    int position = -1;
    if (Failed(InternalBodies::GetValidFatherToolForMainFuncSet(m_element, nullptr, nullptr,
                                                                ZORFmDesignMode_None, target, type,
                                                                &tool.Receive(), fromReference, position))) {
      return E_FAIL;
    }
    return tool ? Give(tool, destination) : S_FALSE;
  }

  ZORBaseUnknown* m_element;
  ZORBaseUnknown* m_father;
  ZORFmFuncElemType m_kind;
};

// Whether the candidate lies under the father: its set does, or the father is inside the candidate's body.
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

// S_FALSE when the father doesn't hold the candidate.
HRESULT Accept(const Destination& candidate, ZORBaseUnknown* father, Destination& chosen) {
  if (!candidate.feature) return S_FALSE;
  ZORBoolean accepted = !father || candidate.feature == father ? TRUE : FALSE;
  if (!accepted && Failed(IsAggregatedByFunctionalFather(candidate.feature, father, accepted))) return E_FAIL;
  if (!accepted) return S_FALSE;
  chosen = candidate;
  return S_OK;
}

}  // namespace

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

  // A global specification that is aimed at a set lies in the root set of its body.
  const bool isGlobal = find.GetKind() == ZORFmFuncElemType_GlobalSpec;
  ZORBaseUnknown* const accepting = isGlobal && ofFather.isRootSet ? ofFather.feature.Get() : father;
  if (search != TRUE) {
    chosen.feature = father;
  } else if (const HRESULT alongPath = Accept(ofPath, accepting, chosen); alongPath != S_OK) {
    if (Failed(alongPath)) return E_FAIL;
    ZORISpecObject_var current;
    Destination ofCurrent;
    TrevalonBasicServices::GetCurrentFeature(father ? father : element, &current.Receive());
    if (current) find.At(current, ofCurrent);
    // The current set takes what comes from elsewhere. What lies in it or holds it goes where it is sent.
    if (father && ZORIFunctionalSet_var(ofCurrent.feature) &&
        (IsUnder(element, ofCurrent.feature) || IsOrLiesIn(ofCurrent.feature, element)))
      ofCurrent = {};
    const HRESULT atCurrent = Accept(ofCurrent, accepting, chosen);
    if (Failed(atCurrent) && !ofPath.feature) return E_FAIL;
    if (atCurrent != S_OK) {
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
      if (Failed(Accept(ofFather, accepting, chosen))) return E_FAIL;
    }
  }
  if (!chosen.feature) return E_FAIL;
  rootSet = chosen.isRootSet ? TRUE : FALSE;

  if (isGlobal) {
    using Specifications = TrevalonFunctionalSpecificationServices;
    if (Says(&Specifications::SameGlobalFuncSpecAlreadyExist, father, element)) {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ThereIsOne, father, element,
                            " Same Global Functional Specification already exist in Functional Body");
    }
    if (IsARootSet(chosen.feature) &&
        Failed(Specifications::GetGlobalFuncSpecPositionInSpecTree(element, position))) {
      return E_FAIL;
    }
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
  // A main functional set is a tool, too: the tool around it is meant.
  const ZORISpecObject_var outside = mainSet ? FatherOf(mainSet) : ZORISpecObject_var(shown);
  return outside ? TrevalonBasicServices::GetMasterFatherTool(outside, tool, ZORMbiToolType_Any) : E_FAIL;
}
