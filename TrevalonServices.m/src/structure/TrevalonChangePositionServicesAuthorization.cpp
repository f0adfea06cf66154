// Whether an element may move: to another functional body only when it takes along all that belongs to it.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "KeepWhere.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "SpecificationsIn.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonListServices.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORICCPable.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIMfBRep.h"
#include "ZORIUdfFeature.h"

namespace {

using Lists = TrevalonListServices;
using Specifications = TrevalonFunctionalSpecificationServices;
using WeakList = ZORListValZORBaseUnknown_WR;

// What keeps a specification from moving, and with it the set that it lies in.
constexpr WeakList ZORFMChangePositionInfos::*Causes[] = {
    &ZORFMChangePositionInfos::BlockingModifiedFeatures, &ZORFMChangePositionInfos::BlockingLocalModifiers,
    &ZORFMChangePositionInfos::ImpactingVisibleFeatures};

// A comparison that fails counts as another body.
bool LiesIn(ZORBaseUnknown* element, const ZORIFunctionalBody_var& body) {
  ZORBoolean same = FALSE;
  return body && Succeeded(TrevalonFunctionalBodyServices::IsSameFunctionalBody(element, body, same)) && same;
}

// Whether a global specification would come from elsewhere to its own place in the root set of its body.
bool MayTakeItsPlace(ZORBaseUnknown* global, int place, ZORBaseUnknown* target) {
  ZORBaseUnknown_var father;
  int position = 0;
  return IsARootSet(target) && LiesIn(global, BodyOf(target)) &&
         Succeeded(TrevalonBasicServices::GetPositionInFather(global, &father.Receive(), position)) &&
         (!IsARootSet(father) || position != place);
}

HRESULT MayBeCut(const ZORICCPable_var& element, bool& allowed) {
  int answer = 0;
  ZORUnicodeString message;
  const HRESULT asked = element->CanBeDeleted(Features(), answer, message);
  allowed = answer == 1;
  return Failed(asked) ? E_FAIL : S_OK;
}

// What a status search finds besides the status.
struct Related {
  Features modified, modifiers, elementary;
};

// An instance of a template moves as a whole, with all chains that something in it belongs to.
void CountInstances(ZORBaseUnknown* element, Related& related) {
  if (ZORIUdfFeature_var(element)) {
    related.modified = ListAllModified(element);
    related.modifiers = ListModifiersOfAllIn(element);
  }
  for (Features* const list : {&related.modified, &related.modifiers}) {
    for (ZORBaseUnknown_var& feature : *list) {
      while (const auto instance = AncestorOf<ZORIUdfFeature>(feature)) feature = instance;
    }
    list->RemoveDuplicates();
    list->RemoveValue(element);
  }
}

HRESULT ReadRelated(ZORBaseUnknown* element, unsigned int mode, unsigned int& status, Related& related) {
  related = Related();
  const HRESULT found = Specifications::GetFuncSpecStatus(element, status, mode, &related.modified,
                                                          &related.modifiers, &related.elementary);
  if (Succeeded(found)) CountInstances(element, related);
  return found;
}

// Alone, a specification goes only to where all that it modifies is, and its modifiers.
bool IsChained(const Related& related, const ZORIFunctionalBody_var& targetBody,
               ZORFMChangePositionInfos& infos) {
  Lists::AppendInList(&related.modified, &infos.BlockingModifiedFeatures, ZORFmListMode_Unknown);
  Lists::AppendInList(&related.modifiers, &infos.BlockingLocalModifiers, ZORFmListMode_Unknown);
  const auto liesThere = [&](ZORBaseUnknown* feature) { return LiesIn(feature, targetBody); };
  return !std::ranges::all_of(related.modified, liesThere) ||
         !std::ranges::all_of(related.modifiers, liesThere);
}

bool MovesAlong(ZORBaseUnknown* feature, const ZORFMChangePositionInfos& infos) {
  return Lists::Locate(&infos.SelectedSpecs, feature) && !Lists::Locate(&infos.RefusedElements, feature);
}

// Whether all next to an element in its chain are still to move: each is asked itself, and so for the rest.
// That isn't enough with instances, which are only asked when others have moved, nor once an element that was
// to move has stayed after all: it may stand further off in the chain.
bool AreStillToMove(const Related& next, const ZORIFunctionalBody_var& targetBody,
                    const ZORFMChangePositionInfos& infos) {
  if (!next.modified.Size() && !next.modifiers.Size()) return true;  // most elements stand in no chain
  const auto isToMove = [&](ZORBaseUnknown* feature) {
    return MovesAlong(feature, infos) && !LiesIn(feature, targetBody) && !ZORIUdfFeature_var(feature);
  };
  if (!std::ranges::all_of(next.modified, isToMove) || !std::ranges::all_of(next.modifiers, isToMove))
    return false;
  FeatureSet refused;
  for (const ZORBaseUnknown_var element : infos.RefusedElements) refused.Add(element);
  return std::ranges::none_of(infos.SelectedSpecs,
                              [&](const ZORBaseUnknown_WR& selected) { return refused.Has(selected.Get()); });
}

// Whether one of the features is neither in the target's body nor goes there with the selection.
bool StaysBehind(const Features& features, const ZORIFunctionalBody_var& targetBody, bool stopAtFirst,
                 const ZORFMChangePositionInfos& infos, WeakList& blocking) {
  bool found = false;
  for (const ZORBaseUnknown_var& feature : features) {
    if (MovesAlong(feature, infos)) continue;
    found = found || !LiesIn(feature, targetBody);
    if (stopAtFirst && found) return true;
    if (!stopAtFirst && !Lists::Locate(&infos.SelectedSpecs, feature)) {
      Lists::AppendInList(feature, &blocking, ZORFmListMode_NoDuplicateItem);
    }
  }
  return found;
}

bool LeavesOthersBehind(const Related& related, const ZORIFunctionalBody_var& targetBody,
                        ZORFMChangePositionInfos& infos) {
  const bool modified = StaysBehind(related.modified, targetBody, infos.StopAtFirstInvalidModifiedFeature,
                                    infos, infos.BlockingModifiedFeatures);
  const bool modifiers = StaysBehind(related.modifiers, targetBody, infos.StopAtFirstInvalidLocalModifier,
                                     infos, infos.BlockingLocalModifiers);
  return modified || modifiers;
}

ZORUnicodeString TellChained(ZORBaseUnknown* element, const Related& related,
                             const ZORIFunctionalBody_var& targetBody,
                             const ZORFMChangePositionInfos& infos) {
  Features others(related.modified);
  others.Append(related.modifiers);
  others.RemoveDuplicates();
  KeepWhere(others, [&](const ZORBaseUnknown_var& other) {
    return !MovesAlong(other, infos) && !LiesIn(other, targetBody);
  });
  return TrevalonErrorObjServices::NewMsg_0022A_Modifier(element, others);
}

// The specification in the body that the face comes from: it makes the face itself, or holds or points to the
// ordinary body that does.
ZORISpecObject_var GiverOf(ZORBaseUnknown* maker, const ZORIFunctionalBody_var& body) {
  if (BodyOf(maker) == body) return TrevalonErrorServices::GetVisibleFeature(SpecificationOf(maker));
  Features tools, users;
  TrevalonServices::GetAllChainAggregatedBody(maker, tools, nullptr, TRUE);
  for (const ZORBaseUnknown_var& tool : tools) {
    TrevalonBasicServices::GetPointingSpec(tool, ZORIFunctionalSpecification::ClassId(), FALSE, users);
  }
  KeepWhere(users, [&](const ZORBaseUnknown_var& user) { return BodyOf(user) == body; });
  return users.Size() ? TrevalonErrorServices::GetVisibleFeature(users[1]) : nullptr;
}

// Lists what keeps dress-ups back: the specifications that their edges stand on, unless these move along.
void ListWhatStays(ZORBaseUnknown* element, ZORFMChangePositionInfos& infos) {
  const ZORIFunctionalBody_var body = BodyOf(element);
  for (const ZORBaseUnknown_var entry : infos.RefusedEFS) {
    const ZORIElementaryFunctionalSpecification_var elementary(entry);
    OwnedList<Features> edges;
    if (!elementary || Failed(elementary->GetListOfInputBrep(edges.Receive())) || !edges.Get()) continue;
    for (const ZORIMfBRep_var edge : edges) {
      Features makers;
      if (edge) edge->GetSupportFeatures(makers);
      for (const ZORBaseUnknown_var& maker : makers) {
        if (Says(&TrevalonCFSServices::IsInCFS, maker, nullptr)) continue;  // the solid that is cut
        const ZORISpecObject_var giver = GiverOf(maker, body);
        if (!giver || giver == element || MovesAlong(giver, infos)) continue;
        Lists::AppendInList(giver, &infos.ImpactingVisibleFeatures, ZORFmListMode_NoDuplicateItem);
      }
    }
  }
}

}  // namespace

HRESULT TrevalonChangePositionServices::ChangePositionAuthorized(ZORBaseUnknown* element,
                                                                 ZORBaseUnknown* target,
                                                                 const ZORBoolean& fullCheck,
                                                                 ZORBoolean& authorized,
                                                                 ZORFMChangePositionInfos& infos) {
  authorized = FALSE;
  if (!element) return ArgumentError();
  if (!ZORICCPable_var(element)) return E_FAIL;
  const HRESULT result = ElementAuthorized(element, target, fullCheck, authorized, infos);
  if (!authorized) Lists::AppendInList(element, &infos.RefusedElements, ZORFmListMode_NoDuplicateItem);
  return result;
}

HRESULT TrevalonChangePositionServices::ElementAuthorized(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                          ZORBoolean fullCheck, ZORBoolean& authorized,
                                                          ZORFMChangePositionInfos& infos) {
  if (Specifications::IsAGlobalFuncSpec(element)) {
    int place = -1;
    if (Failed(Specifications::GetGlobalFuncSpecPositionInSpecTree(element, place))) return E_FAIL;
    const ZORIFunctionalBody_var targetBody = fullCheck ? BodyOf(target) : nullptr;
    if (targetBody && !LiesIn(element, targetBody) &&
        Says(&Specifications::SameGlobalFuncSpecAlreadyExist, targetBody, element)) {
      infos.Cause = TrevalonErrorObjServices::NewMsg_0022A_ThereIsOne(targetBody);
      return S_OK;
    }
    if (place != -1 && !infos.IgnoreGlobalFuncSpecPosition) {
      authorized = MayTakeItsPlace(element, place, target) ? TRUE : FALSE;
      if (!authorized) infos.Cause = TrevalonErrorObjServices::NewMsg_0022A_FixedPlace(element);
      return S_OK;
    }
  } else if (fullCheck) {
    bool allowed = false;
    if (Failed(MayBeCut(element, allowed))) return E_FAIL;
    if (!allowed) return S_OK;
  }
  if (ZORIFunctionalSet_var(element)) return FuncSetAuthorized(element, target, fullCheck, authorized, infos);
  if (fullCheck) return ChangeFuncBodyAuthorized(element, target, authorized, infos);
  authorized = TRUE;
  return S_OK;
}

HRESULT TrevalonChangePositionServices::FuncSetAuthorized(ZORBaseUnknown* set, ZORBaseUnknown* target,
                                                          ZORBoolean fullCheck, ZORBoolean& authorized,
                                                          ZORFMChangePositionInfos& infos) {
  ZORBoolean compatible = FALSE;
  if (Failed(TrevalonFunctionalToolInternalServices::IsACompatibleToolType(set, target, compatible, FALSE))) {
    return E_FAIL;
  }
  if (!compatible) return S_OK;
  OwnedList<Features> specifications;
  if (Failed(ListSpecificationsIn(set, specifications))) {
    return E_FAIL;
  }

  // The specifications of a set move together, and with what is selected besides.
  ZORFMChangePositionInfos together;
  together.IgnoreGlobalFuncSpecPosition = infos.IgnoreGlobalFuncSpecPosition;
  together.SelectedSpecs = infos.SelectedSpecs;
  FeatureSet selected;
  for (const ZORBaseUnknown_var specification : infos.SelectedSpecs) selected.Add(specification);
  for (const ZORBaseUnknown_var& specification : specifications) {
    if (selected.Add(specification)) together.SelectedSpecs.Append(specification.Get());
  }
  bool all = true;
  const HRESULT checked = ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    RemoveAllLocalList(together);
    together.EFSToMove.RemoveAll();
    together.RefusedElements = infos.RefusedElements;
    ZORBoolean one = FALSE;
    const HRESULT asked = ChangePositionAuthorized(&specification, target, fullCheck, one, together);
    all = all && one;
    if (!together.Cause.IsEmpty()) infos.Cause = together.Cause;
    if (Failed(asked)) return asked;
    for (const auto list : Causes) {
      Lists::AppendInList(&(together.*list), &(infos.*list), ZORFmListMode_NoDuplicateItem);
    }
    return S_OK;
  });
  authorized = all && Succeeded(checked) ? TRUE : FALSE;
  return checked;
}

HRESULT TrevalonChangePositionServices::ChangeFuncBodyAuthorized(ZORBaseUnknown* element,
                                                                 ZORBaseUnknown* target,
                                                                 ZORBoolean& authorized,
                                                                 ZORFMChangePositionInfos& infos) {
  ZORBoolean compatible = FALSE;
  if (target && Failed(TrevalonFunctionalToolInternalServices::IsACompatibleToolType(element, target,
                                                                                     compatible, FALSE))) {
    return E_FAIL;
  }
  if (target && !compatible) return S_OK;
  if (ZORIFunctionalBody_var(element)) {  // a body takes all along
    authorized = TRUE;
    return S_OK;
  }
  const ZORIFunctionalBody_var targetBody = BodyOf(target);
  if (target && !targetBody) return E_FAIL;

  const bool isAlone = !infos.SelectedSpecs.Size();
  unsigned int status = 0;
  Related related;
  constexpr unsigned int Next = ZORFmFuncSpecStatusSearchMode_Default;
  if (Failed(ReadRelated(element, Next, status, related))) return E_FAIL;
  if (!isAlone && !AreStillToMove(related, targetBody, infos) &&
      Failed(ReadRelated(element, Next | ZORFmFuncSpecStatusSearchMode_AllChain, status, related))) {
    return E_FAIL;
  }
  if (HasFlags(status, ZORFmFRTCStatus_IsDeactivated)) {
    infos.Cause = TrevalonErrorObjServices::NewMsg_0022A_Inactive(element);
    return S_OK;
  }
  Lists::AppendInList(&related.elementary, &infos.EFSToMove, ZORFmListMode_Unknown);

  const bool isBlocked =
      isAlone ? IsChained(related, targetBody, infos) : LeavesOthersBehind(related, targetBody, infos);
  if (isBlocked) infos.Cause = TellChained(element, related, targetBody, infos);
  if (isBlocked && !isAlone) return S_OK;
  if (LiesIn(element, targetBody)) {
    authorized = TRUE;
    return S_OK;
  }
  ZORBoolean follow = TRUE;
  if (related.elementary.Size()) {
    if (!targetBody) return S_OK;
    if (Failed(ChangeFuncBodyAuthorizedForEFS(target, targetBody, follow, infos))) return E_FAIL;
    if (!follow) ListWhatStays(element, infos);
  }
  ZORBoolean impacted = FALSE;
  if (Failed(RetrieveImpactedBRepForChangeFuncBody(element, target, impacted, infos))) return E_FAIL;
  authorized = !isBlocked && follow && !impacted ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonChangePositionServices::ChangeFuncBodyAuthorizedForEFS(ZORBaseUnknown* target,
                                                                       ZORBaseUnknown* targetBody,
                                                                       ZORBoolean& authorized,
                                                                       ZORFMChangePositionInfos& infos) {
  authorized = FALSE;
  if (!target || !targetBody || !infos.EFSToMove.Size()) return ArgumentError();
  bool all = true, isUndecided = false, haveAnswered = true;
  for (const ZORBaseUnknown_var entry : infos.EFSToMove) {
    const ZORIElementaryFunctionalSpecification_var elementary(entry);
    ZORBoolean one = FALSE;
    const HRESULT asked =
        elementary ? elementary->ChangeFuncBodyAuthorized(target, targetBody, infos, one) : E_FAIL;
    if (Failed(asked)) {
      haveAnswered = false;
      continue;
    }
    (one ? infos.AuthorizedEFS : infos.RefusedEFS).Append(entry.Get());
    if (asked == S_FALSE) {
      infos.UndecidedEFS.Append(entry.Get());
      isUndecided = true;
    }
    all = all && one;
  }
  if (!haveAnswered) return E_FAIL;
  authorized = all ? TRUE : FALSE;
  return isUndecided ? S_FALSE : S_OK;
}
