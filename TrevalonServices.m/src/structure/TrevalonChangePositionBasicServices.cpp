// Moves single features in the tree. The steps that adapt the model to a move lie in
// TrevalonChangePositionBasicServicesCompleted.cpp.
#include "TrevalonChangePositionBasicServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "KeptPlace.h"
#include "KeyNamed.h"
#include "PlaceInPart.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "TakesIn.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonFlags.h"
#include "TrevalonInternalServices.h"
#include "ZORIBasicTool.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMechanicalFeature.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfTool.h"
#include "ZORIPrtPart.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORKeySetMechMod.h"
#include "ZORMbiAttribute.h"
#include "ZORTrace.h"

namespace {

// Returns the reference if it is a child of the father, else null: only a child can tell a place among the
// children.
ZORISpecObject_var SiblingIn(ZORISpecObject* father, ZORISpecObject* reference) {
  // A reference that isn't a child isn't an error. GetPositionForInsertion then gets null and
  // picks an end of the list instead of a place beside the reference.
  const ZORISpecObject_var sibling(reference);
  return sibling && FatherOf(sibling) == father ? sibling : nullptr;
}

HRESULT GetKeyNamed(ZORBaseUnknown* feature, const char* name, ZORISpecAttrKey** key) {
  if (!feature || !key) return ArgumentError();
  return TrevalonAttributesServices::GetAttrKey(feature, name, key, FALSE);
}

// Lets the tool's result follow the feature.
HRESULT PlugResults(const ZORIMfTool_var& tool, const ZORISpecObject_var& feature) {
  tool->PlugResultIn(feature);
  tool->PlugResultOut(feature);
  return S_OK;
}

// S_FALSE means that the tool has no ResultOUT key, so there is nothing to unset. The key itself
// is tested, not the return code of the call that fetches it.
HRESULT UnsetResult(ZORBaseUnknown* tool) {
  const ZORISpecAttrAccess_var access(tool);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  TrevalonChangePositionBasicServices::GetResultOutAttrKey(tool, &key.Receive());
  return key ? access->UnsetValue(key) : S_FALSE;
}

}  // namespace

// Works in stages: all checks and the new place come first, then the removal steps while the
// element still hangs under its old father, then the move itself, and last the append steps, once
// the element is in place. A failure after the checks goes through TakeBack.
HRESULT TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
    ZORISpecAttrKey* oldKey, ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecAttrKey* newKey,
    ZORISpecObject* newFather, ZORISpecObject* reference, ZORMbiPositionForInsertion position,
    ZORListValZORBaseUnknown_var* selected, ZORIFunctionalBody* body, unsigned int prepareMode) {
  if (!oldKey || !oldFather || !element || !newFather) return ArgumentError();
  const ZORISpecObject_var moved(element), from = HolderIn(oldFather), to = HolderIn(newFather);
  const ZORISpecAttrAccess_var oldAccess(from), newAccess(to);
  // Counted before the element arrives. With three children and the mode After but no usable
  // reference, `place` is 4, which is the last place once the element has joined them.
  int place = 0;
  // Nothing in the tree has changed up to here, so this failure needs no TakeBack. A missing
  // `newKey` ends here with E_FAIL, while a missing `oldKey` is already an argument error above.
  if (!TrevalonBasicServices::IsInSameSpecContainer(from, to) || !(FatherOf(moved) == from) || !oldAccess ||
      !newAccess || !newKey || !oldAccess->HasAttribute(oldKey) || !newAccess->HasAttribute(newKey) ||
      Failed(GetPositionForInsertion(newKey, newAccess, SiblingIn(to, reference), position, place))) {
    return E_FAIL;
  }

  const auto fail = [&](const char* step) -> HRESULT {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0043_ChangePositionInOtherFatherKO, element,
                          newFather, reference, position, selected, step);
  };
  // Must be made before the first change: built later, it would see the element under its new
  // father and couldn't lead back to the old one.
  const KeptPlace oldPlace(moved);
  ZORError* caught = nullptr;
  const HRESULT result = InHostFrame(caught, [&] {
    const bool isNewBody = body;  // `body` is only given when the element leaves it
    // These steps need the element still under `from`, so they must stay ahead of ChangeFather.
    // Whether a body was given decides between the modes for another body and for another father,
    // here and in AppendSpecCompleted below.
    if (Failed(TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(from, element)) ||
        Failed(RemoveSpecCompleted(from, element,
                                   isNewBody ? ZORIFmInit::FMAggregation_RemoveOtherFuncBody
                                             : ZORIFmInit::FMAggregation_RemoveOtherFather,
                                   selected))) {
      return fail(" RemoveSpecCompleted");
    }
    // The host may refuse the change without raising an error, so the father is looked at afterwards.
    element->ChangeFather(oldKey->GetName(), to, newKey->GetName());
    if (!FatherOf(moved)) return fail("Feature Not aggregated after ChangeFather spec API. ");
    if (!(FatherOf(moved) == to)) return fail("Feature Not Moved after ChangeFather spec API. ");
    // ChangeFather takes no position, so the element is put in its place by a second call. Its
    // father is looked at once more afterwards, because this call too could leave it without one.
    newAccess->MoveSpecObject(newKey, element, place);
    if (!FatherOf(moved)) return fail("Feature Not aggregated after ChangePosition Spec API. ");

    if (Failed(TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(to, element)) ||
        Failed(AppendSpecCompleted(to, element, nullptr, nullptr,
                                   isNewBody ? ZORIFmInit::FMAggregation_AppendOtherFuncBody
                                             : ZORIFmInit::FMAggregation_AppendOtherFather,
                                   selected, prepareMode, body))) {
      return ReturnLastErrorOr([&] { return fail("AppendSpecCompleted "); });
    }
    return S_OK;
  });
  // After Flush, `caught` is only compared with null and no longer used as an object.
  if (caught) caught->Flush();
  if (Succeeded(result)) return result;
  // A raised error cuts the steps short before they can report anything, so the message is made
  // here. Otherwise `result` already holds the code of the step that failed.
  return oldPlace.TakeBack(caught ? fail("ChangeFather or ChangePosition") : result);
}

HRESULT TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
    ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecObject* newFather, ZORISpecObject* reference,
    ZORMbiPositionForInsertion position, ZORListValZORBaseUnknown_var* selected, ZORIFunctionalBody* body,
    unsigned int prepareMode) {
  // For callers without keys: both fathers use their own aggregation key. A father that has none
  // yields a null key, which the overload above turns down.
  return ChangePositionInOtherFather(GetAggregationKey(oldFather), oldFather, element,
                                     GetAggregationKey(newFather), newFather, reference, position, selected,
                                     body, prepareMode);
}

HRESULT TrevalonChangePositionBasicServices::ChangePositionInSameFather(ZORISpecAttrKey* key,
                                                                        ZORISpecObject* father,
                                                                        ZORISpecObject* element,
                                                                        ZORISpecObject* reference,
                                                                        ZORMbiPositionForInsertion position) {
  if (!key || !father || !element) return ArgumentError();
  const ZORISpecObject_var holder = HolderIn(father);
  const ZORISpecAttrAccess_var access(holder);
  int place = 0;
  // The element must already hang under the holder of `father`. A move from elsewhere fails here
  // and has to go through ChangePositionInOtherFather.
  if (!(FatherOf(element) == holder) || !access || !access->HasAttribute(key) ||
      Failed(GetPositionForInsertion(key, access, SiblingIn(holder, reference), position, place)) ||
      place < 1) {
    return E_FAIL;
  }
  // `place` was counted while the element was still in the list. When the element leaves, all that stands
  // behind it moves up.
  const int oldPosition = access->LocateSpecObject(key, element);
  // In the list A B C D, moving A behind C first gives place 4. A stands at 1, before that place,
  // so the place becomes 3 and the result is B C A D. Moving D before B gives place 2, which
  // stays, as D stands behind it.
  if (oldPosition && oldPosition < place) --place;
  // The element is already where it should be, for instance when it is its own reference. Nothing
  // is touched, so no change is reported to the model.
  if (oldPosition == place) return S_OK;

  const auto fail = [&](const char* step) -> HRESULT {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0044_ChangePositionInSameFatherKO, element,
                          reference, position, step);
  };
  const KeptPlace oldPlace(element);
  ZORError* caught = nullptr;
  const HRESULT result = InHostFrame(caught, [&] {
    access->MoveSpecObject(key, element, place);
    // Both steps run after the move and so see the new order. If one of them fails, the element
    // has already moved, which is why the failure goes through TakeBack below.
    return Failed(TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(holder, element)) ||
                   Failed(ModifySpecCompleted(holder, element, ZORIFmInit::FMAggregation_Modify))
               ? fail("ModifySpecCompleted ")
               : S_OK;
  });
  if (caught) caught->Flush();
  if (Succeeded(result)) return result;
  return oldPlace.TakeBack(caught ? fail("ChangePosition ") : result);
}

HRESULT TrevalonChangePositionBasicServices::ChangePositionInSameFather(ZORISpecObject* father,
                                                                        ZORISpecObject* element,
                                                                        ZORISpecObject* reference,
                                                                        ZORMbiPositionForInsertion position) {
  return ChangePositionInSameFather(GetAggregationKey(father), father, element, reference, position);
}

// Changes only the father: it chooses no place among the new father's children, and runs none of
// the removal or append steps that ChangePositionInOtherFather adds. A caller that needs these
// must see to them itself.
HRESULT TrevalonChangePositionBasicServices::BasicChangeFather(ZORBaseUnknown* element,
                                                               ZORBaseUnknown* oldFather,
                                                               ZORBaseUnknown* newFather) {
  if (!element || !oldFather || !newFather) return ArgumentError();
  const ZORISpecObject_var moved(element);
  const ZORISpecObject_var father = FatherOf(moved);
  if (!father) return E_FAIL;
  // S_FALSE tells that the element is already under the new father, so repeating a finished move
  // does no harm. An element under some third father gives E_FAIL and stays where it is.
  if (!(father == oldFather)) return father == newFather ? S_FALSE : E_FAIL;
  return InHostFrame([&] {
    moved->ChangeFather(ZORMbiAttribute_FtrList, newFather, ZORMbiAttribute_FtrList);
    // The father is read again, because ChangeFather may leave the element where it was without
    // raising an error.
    return FatherOf(moved) == newFather ? S_OK : E_FAIL;
  });
}

HRESULT TrevalonChangePositionBasicServices::ChangeMechanicalFather(ZORBaseUnknown* element,
                                                                    ZORBaseUnknown* newFather,
                                                                    ZORIBasicTool** oldTool) {
  if (!element || !newFather) return ArgumentError();
  if (oldTool) *oldTool = nullptr;
  const ZORIMechanicalFeature_var moved(element);
  const ZORIDescendants_var children(newFather);
  // Has to be read before the move. Afterwards FatherOf gives the new father, and both the plugs
  // of the old tool and `oldTool` depend on this value.
  const ZORISpecObject_var oldFather = FatherOf(element);
  if (!moved || !ZORIMechanicalFeature_var(newFather) || !children || !oldFather) return E_FAIL;

  // Both resets come before the move, so they have taken place even if the move then fails.
  TrevalonBaseUIServices::ResetUIData(element, TRUE, TRUE);
  TrevalonBaseUIServices::ResetUIData(newFather, TRUE, TRUE);
  const auto change = [&](ZORIDescendants&) { moved->ChangeMechanicalFather(newFather); };
  // TakesIn receives the move as a function to run, and its answer decides about success, not the
  // mere return of ChangeMechanicalFather.
  if (Failed(InHostFrame([&] { return TakesIn(children, element, change) ? S_OK : E_FAIL; }))) return E_FAIL;
  // The new father may have handed the element on to the feature that should hold it.
  if (FatherOf(element) == newFather) {
    // The return codes are left aside on purpose of the flow: a father that isn't a tool answers
    // S_FALSE, and an arrived element that isn't the tool's current feature gives E_FAIL, yet
    // neither stops the move.
    UpdateFatherToolPlugs(element, oldFather, FMFatherToolAction_Left);
    UpdateFatherToolPlugs(element, newFather, FMFatherToolAction_Arrived);
    TrevalonCFSInternalServices::LinkCFSWithTool(element, newFather);
  }
  // The move is complete by now. With `oldTool` given, the return code also depends on whether the
  // old father is a basic tool: E_FAIL from the last line doesn't mean that the element stayed.
  if (!oldTool) return S_OK;
  ZORIBasicTool_var tool(oldFather);
  return tool ? HandOut(tool, oldTool) : E_FAIL;
}

// Positions count from 1, and 0 stands for failure. The result is the place for an element that
// isn't in the list yet; ChangePositionInSameFather corrects it for one that is.
HRESULT TrevalonChangePositionBasicServices::GetPositionForInsertion(ZORISpecAttrKey* key,
                                                                     ZORISpecAttrAccess* father,
                                                                     ZORISpecObject* reference,
                                                                     ZORMbiPositionForInsertion mode,
                                                                     int& position) {
  position = 0;
  if (!key || !father) return ArgumentError();
  // This range check relies on Default being the lowest value of the enumeration and Inside the
  // highest. A new mode outside these two would be refused.
  if (mode < ZORMbiPositionForInsertion_Default || mode > ZORMbiPositionForInsertion_Inside) return E_FAIL;
  if (reference) {
    const int place = father->LocateSpecObject(key, reference);
    if (place < 1) return E_FAIL;
    // With the reference at place 3, Default and After give 4, while Before and Inside give 3. The
    // old default below plays no part when there is a reference.
    const bool after = mode == ZORMbiPositionForInsertion_Default || mode == ZORMbiPositionForInsertion_After;
    position = after ? place + 1 : place;
    return S_OK;
  }
  // FM_INSERTION_END is FALSE when the environment asks for the old default: moved elements come first.
  const bool isOldDefault = mode == ZORMbiPositionForInsertion_Default && !TrevalonFlags::FM_INSERTION_END();
  if (isOldDefault) {
    ZORTrace(ZORTraceKind::Warning,
             " (Runtime variable FM_INSERTION_FIRST = 1 ) Only for  KPZ compatibility : Please, Change your "
             "KPZ");
  }
  const bool isFirst = isOldDefault || mode == ZORMbiPositionForInsertion_Before;
  // In a list of five without a reference, Before and the old default give 1. After, Inside and
  // the present default give 6, one behind the last.
  position = isFirst ? 1 : father->GetListSize(key) + 1;
  return S_OK;
}

// The element needn't be a direct child of the ancestor: the position is that of the ancestor's
// child whose branch holds the element. If the ancestor holds B and C, and the element lies
// somewhere below C, the answer is the position of C.
HRESULT TrevalonChangePositionBasicServices::GetPosition(ZORBaseUnknown* element, ZORBaseUnknown* ancestor,
                                                         int& position) {
  position = 0;
  if (!element || !ancestor) return ArgumentError();
  const ZORISpecObject_var holder = HolderIn(ancestor);
  const ZORIDescendants_var children(holder);
  ZORISpecObject_var branch(element);
  ZORISpecObject_var father = FatherOf(branch);
  if (!ZORIDescendants_var(father) || !children) return E_FAIL;
  // `branch` stays one level below `father`, so when the climb stops at the holder, `branch` is
  // the holder's own child. If the climb runs out at the root instead, the holder doesn't lie
  // above the element and the call fails.
  while (father && !(father == holder)) {
    branch = father;
    father = FatherOf(branch);
  }
  if (!father) return E_FAIL;
  position = children->GetPosition(branch);
  return S_OK;
}

// Three cases, tried in this order: a part is its own connector, a feature with a main set gets
// this set, and anything else gets its father.
HRESULT TrevalonChangePositionBasicServices::GetConnectorFatherEvt(ZORBaseUnknown* feature,
                                                                   ZORISpecObject** connector) {
  if (!feature || !connector) return ArgumentError();
  *connector = nullptr;
  ZORISpecObject_var itself(feature);
  if (ZORIPrtPart_var(feature)) return itself ? HandOut(itself, connector) : E_FAIL;
  // Elements of a functional body follow the events of this body.
  ZORISpecObject_var found = MainSetOf(feature, ZORFmResultType_Unchecked);
  if (!found) {
    if (!itself) return E_FAIL;
    // A feature at the root has no father, so the connector can be null although the call returns
    // S_OK. Callers have to test the pointer too.
    found = FatherOf(itself);
  }
  *connector = found.Detach();
  return S_OK;
}

// The key of the list in which a feature holds its children. It is null when the feature gives no
// access to its attributes, and the overloads without keys pass this null on to be refused there.
ZORISpecAttrKey* TrevalonChangePositionBasicServices::GetAggregationKey(ZORBaseUnknown* feature) {
  const ZORISpecAttrAccess_var access(feature);
  return access ? ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access) : nullptr;
}

HRESULT TrevalonChangePositionBasicServices::GetResultInAttrKey(ZORBaseUnknown* feature,
                                                                ZORISpecAttrKey** key) {
  return GetKeyNamed(feature, ZORMbiAttribute_ResultIN, key);
}

HRESULT TrevalonChangePositionBasicServices::GetResultOutAttrKey(ZORBaseUnknown* feature,
                                                                 ZORISpecAttrKey** key) {
  return GetKeyNamed(feature, ZORMbiAttribute_ResultOUT, key);
}

// Call this after the move, since it reads the tool's current feature as it is then. When B leaves
// a tool with the shapes A and B, A is current and takes over the result. S_FALSE means that the
// father isn't such a tool and has no plugs to update.
HRESULT TrevalonChangePositionBasicServices::UpdateFatherToolPlugs(ZORBaseUnknown* element,
                                                                   ZORBaseUnknown* tool,
                                                                   FMFatherToolAction action) {
  if (!element || !tool) return ArgumentError();
  const ZORIMfTool_var plugs(tool);
  const ZORIMechanicalTool_var body(tool);
  if (!plugs || !body) return S_FALSE;
  // The current feature is the last shape in the tool, and carries the tool's result. An element that has
  // arrived must be this shape.
  ZORISpecObject_var current;
  body->GetCurrentFeature(current.Receive());
  switch (action) {
    case FMFatherToolAction_Arrived:
      return current && current == element ? PlugResults(plugs, current) : E_FAIL;
    case FMFatherToolAction_Left:
      // Without a current feature, no shape is left to carry the result, so it is unset rather
      // than left pointing at the element that has gone.
      return current ? PlugResults(plugs, current) : UnsetResult(tool);
    default:
      return E_FAIL;
  }
}
