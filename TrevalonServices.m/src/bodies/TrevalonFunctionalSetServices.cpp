/*
 * Creates and dissolves functional sets, finds the sets around an element, and decides which
 * elements may go under a set. Creation first settles the receiving set and the reference, then
 * hands over to the internal services. Most lookups build on GetFatherFunctionalSet or on the root
 * set of the body, and they differ in whether they answer with a root set or with its main set.
 * The aggregation checks give their verdict in `valid`: S_OK with FALSE is a plain no, while a
 * failure means that the question couldn't be answered.
 */
#include "TrevalonFunctionalSetServices.h"

#include <ranges>
#include <vector>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "KeptPlace.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonServices.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORICst.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalFeature.h"
#include "ZORISketch.h"

namespace {

// For the case that a functional body was found but is no functional set, so that it can't take
// one. Callers return plain E_FAIL when there is no body to name in the error.
HRESULT ReportNoPlaceForASet(ZORBaseUnknown* body) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0017_CreateFuncSetKO, body, "");
}

// --- Dissolving a set ---

// If the set that is to be dissolved is the current feature, its father becomes current or, when the father
// is a root set, the main set.
HRESULT LeaveSet(ZORBaseUnknown* set, const ZORISpecObject_var& father) {
  ZORISpecObject_var current;
  // If the current feature can't be read, there is nothing to leave and the dissolving goes on. A
  // successful call that yields no feature counts as a failure, though.
  if (Failed(TrevalonBasicServices::GetCurrentFeature(set, &current.Receive()))) return S_OK;
  if (!current) return E_FAIL;
  if (!(current == set)) return S_OK;
  const ZORISpecObject_var next = IsARootSet(father) ? MainSetOf(set) : father;
  return next ? TrevalonBasicServices::SetCurrentFeature(next, nullptr) : E_FAIL;
}

// Moves the children of a set to the set's own place. The last one goes first, so they keep their order.
// Groups aren't moved: they are deleted with the set. If any other child can't move, all children stay.
HRESULT MoveContent(ZORIDescendants& from, ZORIDescendants& to, const ZORISpecObject_var& father, int place) {
  ZORListValZORISpecObject_var children;
  from.GetDirectChildren(ZORIMechanicalFeature::ClassName(), children);
  std::vector<KeptPlace> moved;
  // Every child goes to the same place and pushes back those moved before it. With the set at 3
  // and children A and B, B goes to 3 first; then A takes 3 and B ends at 4. The list counts from
  // 1.
  for (int i = children.Size(); i > 0; --i) {
    const ZORISpecObject_var child = children[i];
    if (TrevalonServices::IsAGroup(child)) continue;
    // Must come before the move, while the child is still in its old place.
    moved.emplace_back(child);
    const HRESULT moveResult = InApplicationFrame([&] {
      ZORIMechanicalFeature_var(child)->ChangeMechanicalFather(father);
      if (FatherOf(child) == father) to.ChangePosition(child, place);
      // The two calls above aren't checked one by one; the position that the child has reached
      // decides. It also fails if the child didn't get the new father.
      return to.GetPosition(child) == place ? S_OK : E_FAIL;
    });
    if (Succeeded(moveResult)) continue;
    // The child that failed is the last entry and goes back first. Each place was noted when the
    // later children had already left, so undoing in reverse order meets the same situation again.
    for (const KeptPlace& each : std::views::reverse(moved)) each.TakeBack(moveResult);
    return moveResult;
  }
  return S_OK;
}

// --- Rules of aggregation ---

HRESULT IsOfCompatibleTool(ZORBaseUnknown* element, ZORBaseUnknown* set, ZORBoolean& valid) {
  return TrevalonFunctionalToolInternalServices::IsACompatibleToolType(element, set, valid, TRUE);
}

// The set plays no part here. The parameter is there so that the function fits into the list of
// checks in IsAValidNotFuncElemToAggregateInFuncSet.
HRESULT IsAMechanicalElement(ZORBaseUnknown* element, ZORBaseUnknown*, ZORBoolean& valid) {
  return TrevalonBasicServices::IsAMechanicalElement(element, valid);
}

// Whether the element is a parameter, a relation, or a set of them.
HRESULT IsAKeshObject(ZORBaseUnknown* element, ZORBaseUnknown*, ZORBoolean& valid) {
  return TrevalonParameterBasicServices::IsAKeshObject(element, valid);
}

}  // namespace

HRESULT TrevalonFunctionalSetServices::CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                                           ZORUnicodeString* catalog, ZORUnicodeString* type,
                                                           ZORUnicodeString* clientId,
                                                           ZORIFunctionalSet** set,
                                                           const ZORBoolean& makeCurrent) {
  if ((!father && !reference) || !set) return ArgumentError();
  *set = nullptr;
  ZORBaseUnknown_var receiver(father);
  // Without a reference the father stands in for it, which makes the new set the last child.
  ZORBaseUnknown_var beside(reference ? reference : father);
  if (father) {
    if (!ZORIFunctionalSet_var(father)) {
      return ZORIFunctionalBody_var(father) ? ReportNoPlaceForASet(father) : E_FAIL;
    }
    // Starts as TRUE so that a call without reference passes the test below.
    ZORBoolean isUnder = TRUE;
    if (reference) TrevalonBasicServices::IsAggregatedBy(reference, father, isUnder);
    if (!isUnder) return E_FAIL;
  } else {
    ZORIFunctionalSet_var nearest;
    // Not strict, so a reference that is a functional set itself becomes the receiver. Father and
    // reference are then the same, and the new set becomes its last child.
    GetFatherFunctionalSet(reference, &nearest.Receive(), FALSE);
    if (!nearest) {
      // Unchecked also finds bodies that can't hold sets. This separates a reference in such a
      // body, which gets the specific error, from one outside of any body.
      const ZORISpecObject_var mainSet = MainSetOf(reference, ZORFmResultType_Unchecked);
      return mainSet ? ReportNoPlaceForASet(mainSet) : E_FAIL;
    }
    receiver = nearest;
  }
  return TrevalonFunctionalSetInternalServices::CreateFunctionalSet(receiver, beside, catalog, type, clientId,
                                                                    set, makeCurrent);
}

// Dissolves a set: its children take its place in the set around it.
HRESULT TrevalonFunctionalSetServices::RemoveFuncSet(ZORBaseUnknown* set) {
  if (!set) return ArgumentError();
  if (IsARootSet(set)) {  // without a root set, its body can't hold anything
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, set, "");
  }
  const ZORISpecObject_var feature(set);
  const ZORISpecObject_var father = FatherOf(feature);
  const ZORIDescendants_var content(set);
  const ZORIDescendants_var siblings(father);
  ZORISpecObject_var current;
  // Remembered before LeaveSet changes it, so that it can be restored if the children can't be
  // moved.
  TrevalonBasicServices::GetCurrentFeature(set, &current.Receive());
  // LeaveSet stands last in this condition because it may change the current feature. It runs only
  // once everything else needed for the dissolving is there.
  if (!ZORIFunctionalSet_var(set) || !ZORIFunctionalSet_var(father) || !content || !siblings ||
      !ZORIMechanicalFeature_var(father) || Failed(LeaveSet(set, father))) {
    return E_FAIL;
  }
  // The set's position is read once, before the first child moves, since each arriving child
  // shifts the set further back.
  if (Failed(MoveContent(*content, *siblings, father, siblings->GetPosition(feature)))) {
    if (current == set) TrevalonBasicServices::SetCurrentFeature(set, nullptr);
    return E_FAIL;
  }
  // Only now, with the children moved out, may the set go; removed earlier, it would still hold
  // them.
  siblings->RemoveChild(feature);
  ZORBoolean unused = FALSE;
  return TrevalonFunctionalResultServices::UpdateFunctionalResult(father, unused);
}

HRESULT TrevalonFunctionalSetServices::GetFatherFunctionalSet(ZORBaseUnknown* element,
                                                              ZORIFunctionalSet** set, ZORBoolean strict) {
  if (!element || !set) return ArgumentError();
  *set = nullptr;
  ZORIFunctionalSet_var found;
  // Unless `strict` is set, an element that is a functional set is its own answer. Otherwise the
  // search starts above it.
  if (!strict) found = element;
  if (!found) found = AncestorOf<ZORIFunctionalSet>(element);
  return found ? HandOut(found, set) : E_FAIL;
}

HRESULT TrevalonFunctionalSetServices::RetrieveFuncSetAggregator(ZORBaseUnknown* element,
                                                                 ZORIFunctionalSet** set) {
  if (!element || !set) return ArgumentError();
  *set = nullptr;
  ZORIFunctionalSet_var found;
  GetFatherFunctionalSet(element, &found.Receive(), FALSE);
  ZORBoolean isMainSet = FALSE;
  if (!found || Failed(TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(found, isMainSet,
                                                                              ZORFmResultType_WithResult))) {
    return E_FAIL;
  }
  // A main set with result is replaced by its root set, so the caller gets the set that holds the
  // content. An element directly under the main set thus yields the root set.
  return isMainSet ? GetRootFunctionalSet(found, set) : HandOut(found, set);
}

HRESULT TrevalonFunctionalSetServices::GetFatherFuncSetForVisuRep(ZORBaseUnknown* element,
                                                                  ZORBaseUnknown** set, ZORBoolean strict) {
  if (!element || !set) return ArgumentError();
  *set = nullptr;
  ZORIFunctionalSet_var found;
  GetFatherFunctionalSet(element, &found.Receive(), strict);
  ZORBoolean isRoot = FALSE;
  if (!found || Failed(IsARootFunctionalSet(found, isRoot))) return E_FAIL;
  ZORBaseUnknown_var shown(found);
  // The reverse of RetrieveFuncSetAggregator: a root set is represented by its main set. If there
  // is none, the call fails.
  if (isRoot) shown = MainSetOf(found);
  return shown ? HandOut(shown, set) : E_FAIL;
}

// Appends to both lists without clearing them, and returns S_OK even if no ancestor is of the
// wanted type.
HRESULT TrevalonFunctionalSetServices::GetFatherFunctionalSets(ZORBaseUnknown* element,
                                                               ZORListValZORBaseUnknown_var& sets,
                                                               ZORFmFuncSetType type,
                                                               ZORListValZORBaseUnknown_var* bodies) {
  if (!element) return ArgumentError();
  const ZORIFunctionalBody_var body = BodyOf(element);
  ZORListValZORBaseUnknown_var ancestors;
  TrevalonBasicServices::GetAggregators(element, ancestors, nullptr);
  if (!body || !ancestors.Size()) return E_FAIL;

  // Each type includes the narrower ones. For an element in a set below the root set, SetsOnly
  // gives that set, WithMain adds the main set, and WithMainAndRoot adds the root set too.
  const bool withRoot = type == ZORFmFuncSetType_WithMainAndRoot;
  const bool withMain = withRoot || type == ZORFmFuncSetType_WithMain;
  const bool withSets = withMain || type == ZORFmFuncSetType_SetsOnly;
  for (const ZORBaseUnknown_var& ancestor : ancestors) {
    ZORBoolean isRoot = FALSE;
    if (!ZORIFunctionalSet_var(ancestor) || Failed(IsARootFunctionalSet(ancestor, isRoot))) continue;
    // The main set is the functional body itself, so comparing the two is enough.
    const bool isMain = body == ancestor;
    if (!(isRoot ? withRoot : isMain ? withMain : withSets)) continue;
    if (bodies) {
      const ZORIFunctionalBody_var ownBody = isMain ? body : BodyOf(ancestor);
      // Skips the ancestor in both lists. Each call must add equally many entries to both, so that
      // the nth added body belongs to the nth added set.
      if (!ownBody) continue;
      bodies->Append(ownBody);
    }
    sets.Append(ancestor);
  }
  return S_OK;
}

HRESULT TrevalonFunctionalSetServices::GetRootFunctionalSet(ZORBaseUnknown* element,
                                                            ZORIFunctionalSet** rootSet) {
  if (!element || !rootSet) return ArgumentError();
  *rootSet = nullptr;
  ZORIFunctionalSet_var found(RootSetOf(element));
  return found ? HandOut(found, rootSet) : E_FAIL;
}

HRESULT TrevalonFunctionalSetServices::IsARootFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer) {
  return TrevalonFunctionalSetInternalServices::IsAFunctionalSet(object, answer, ZORFmResultType_RootSet);
}

HRESULT TrevalonFunctionalSetServices::IsInFunctionalSet(ZORBaseUnknown* element, ZORBoolean& answer) {
  return TrevalonBasicServices::IsAggregatedBy(element, ZORIFunctionalSet::ClassId(), answer);
}

HRESULT TrevalonFunctionalSetServices::IsAPrivateFuncSet(ZORBaseUnknown* element, ZORBoolean& answer) {
  answer = FALSE;
  if (!element) return ArgumentError();
  const ZORISpecObject_var rootSet = RootSetOf(element);
  // The root set answers for everything in its body. An element without a root set is tested
  // itself.
  answer = TrevalonBasicServices::IsPrivateTool(rootSet ? ZORBaseUnknown_var(rootSet)
                                                        : ZORBaseUnknown_var(element));
  return S_OK;
}

HRESULT TrevalonFunctionalSetServices::DesignStatus(ZORBaseUnknown* element, ZORFmDesignStatus& status) {
  status = ZORFmDesignStatus_Unknown;
  if (!element) return ArgumentError();
  ZORIFunctionalSet_var set(element);
  if (!set) {
    // A specification takes the status of the nearest set around it, any other element that of its
    // body's root set.
    if (ZORIFunctionalSpecification_var(element)) {
      GetFatherFunctionalSet(element, &set.Receive(), FALSE);
    } else {
      GetRootFunctionalSet(element, &set.Receive());
    }
  }
  // S_FALSE passes a test with Succeeded, so callers must also look for the status Unknown.
  if (!set) return S_FALSE;
  unsigned int type = 0;
  const HRESULT told = set->GetSetType(type);
  // Written even if GetSetType fails, so the status counts only when the returned result is a
  // success.
  status = static_cast<ZORFmDesignStatus>(type);
  return told;
}

HRESULT TrevalonFunctionalSetServices::IsAValidFuncElemToAggregateInFuncSet(ZORBaseUnknown* element,
                                                                            ZORBaseUnknown* set,
                                                                            ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  // Only sets and specifications are compared with the set's kind of tool. For other elements, or
  // without a set, the answer is TRUE.
  if (set && AnswersAny<ZORIFunctionalSet, ZORIFunctionalSpecification>(element)) {
    return IsOfCompatibleTool(element, set, valid);
  }
  valid = TRUE;
  return S_OK;
}

HRESULT TrevalonFunctionalSetServices::IsAValidQORGeomToAggregateInFuncSet(ZORBaseUnknown* element,
                                                                           ZORBaseUnknown* set,
                                                                           ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  // A no rather than a failure, so that IsAValidNotFuncElemToAggregateInFuncSet goes on to its
  // next check.
  if (!TrevalonServices::IsAValidQORGeom(element)) return S_OK;
  if (set) return TrevalonChangePositionServices::CheckSurfacicLinearity(element, set, valid);
  valid = TRUE;
  return S_OK;
}

HRESULT TrevalonFunctionalSetServices::IsAValidNotFuncToolToAggregateInFuncSet(ZORBaseUnknown* element,
                                                                               ZORBaseUnknown* set,
                                                                               ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean isSet = FALSE;
  ZORBoolean isHybrid = FALSE;
  if (Failed(TrevalonBasicServices::IsAGeometricalSetOrAnOrderedGeometricalSet(element, isSet))) {
    return E_FAIL;
  }
  // A failure instead of a no, which also ends the chain of checks in
  // IsAValidNotFuncElemToAggregateInFuncSet.
  if (isSet && ZORIFunctionalSet_var(element)) return E_FAIL;  // this question isn't for functional sets
  if (isSet && !set) {
    valid = TRUE;
    return S_OK;
  }
  if (!isSet && Failed(TrevalonBasicServices::IsAnHybridBody(element, isHybrid))) return E_FAIL;
  // A hybrid body may arrive here without a set. The comparison then answers TRUE with S_FALSE,
  // which callers must treat as success.
  return isSet || isHybrid ? IsOfCompatibleTool(element, set, valid) : S_OK;
}

HRESULT TrevalonFunctionalSetServices::IsAValidNotFuncElemToAggregateInFuncSet(ZORBaseUnknown* element,
                                                                               ZORBaseUnknown* set,
                                                                               ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  if (AnswersAny<ZORISketch, ZORICst, ZORI3DSketchedGeometry>(element)) {
    valid = TRUE;
    return S_OK;
  }
  // The first check that accepts the element ends the search, and one that fails ends it with
  // E_FAIL. A relation, for example, is turned down as geometry and as a tool before IsAKeshObject
  // accepts it.
  for (const auto accepts : {IsAValidQORGeomToAggregateInFuncSet, IsAValidNotFuncToolToAggregateInFuncSet,
                             IsAKeshObject, IsAMechanicalElement}) {
    if (Failed(accepts(element, set, valid))) return E_FAIL;
    if (valid) return S_OK;
  }
  // No check accepted the element: `valid` is FALSE, but the question has been answered.
  return S_OK;
}
