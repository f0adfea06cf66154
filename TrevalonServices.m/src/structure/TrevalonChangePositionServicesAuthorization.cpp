// Tells whether an element may move. It may go to another functional body only if it isn't parted from its
// modifiers or from what it modifies. Selections of faces and edges that stand on it may keep it back, too. A
// global specification is the only one of its kind in its body, and may have a fixed place there.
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

// The lists of features that may keep a specification, and so the set around it, from moving.
constexpr WeakList ZORFMChangePositionInfos::*Causes[] = {
    &ZORFMChangePositionInfos::BlockingModifiedFeatures, &ZORFMChangePositionInfos::BlockingLocalModifiers,
    &ZORFMChangePositionInfos::ImpactingVisibleFeatures};

// Whether the element lies in the body. When that can't be found out, the answer is no.
bool LiesIn(ZORBaseUnknown* element, const ZORIFunctionalBody_var& body) {
  ZORBoolean same = FALSE;
  return body && Succeeded(TrevalonFunctionalBodyServices::IsSameFunctionalBody(element, body, same)) && same;
}

// Whether the target is the root set of the global specification's body, and the specification isn't at its
// fixed place there.
bool MayTakeItsPlace(ZORBaseUnknown* global, int place, ZORBaseUnknown* target) {
  ZORBaseUnknown_var father;
  int position = 0;
  return IsARootSet(target) && LiesIn(global, BodyOf(target)) &&
         Succeeded(TrevalonBasicServices::GetPositionInFather(global, &father.Receive(), position)) &&
         (!IsARootSet(father) || position != place);
}

// Asks the element whether it may leave its body, which counts as a cut.
HRESULT MayBeCut(const ZORICCPable_var& element, bool& allowed) {
  int answer = 0;
  ZORUnicodeString message;
  const HRESULT asked = element->CanBeDeleted(Features(), answer, message);
  allowed = answer == 1;  // 1 allows, 0 refuses
  return Failed(asked) ? E_FAIL : S_OK;
}

// What GetFuncSpecStatus lists for a specification: what it modifies, its modifiers, and its elementary
// specifications.
struct Related {
  Features modified, modifiers, elementary;
};

// An instance of a template moves only as a whole. So the lists name the instance in place of the
// specifications in it. The lists of an instance itself cover all specifications that it holds.
void ReplaceByInstances(ZORBaseUnknown* element, Related& related) {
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
  if (Succeeded(found)) ReplaceByInstances(element, related);
  return found;
}

// Whether a specification that moves alone would be parted from what it modifies, or from one of its
// modifiers. `infos` lists all of these.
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

// Whether it is enough to check the element's neighbours in its modifier chain. It is when all of them are
// still to move, as each is checked before its own move. The whole chain must be checked when a neighbour is
// an instance of a template. The same holds when a selected element was refused: it may stand further off in
// the chain.
bool AreStillToMove(const Related& neighbours, const ZORIFunctionalBody_var& targetBody,
                    const ZORFMChangePositionInfos& infos) {
  if (!neighbours.modified.Size() && !neighbours.modifiers.Size())
    return true;  // most elements stand in no chain
  const auto isToMove = [&](ZORBaseUnknown* feature) {
    return MovesAlong(feature, infos) && !LiesIn(feature, targetBody) && !ZORIUdfFeature_var(feature);
  };
  if (!std::ranges::all_of(neighbours.modified, isToMove) ||
      !std::ranges::all_of(neighbours.modifiers, isToMove))
    return false;
  FeatureSet refused;
  for (const ZORBaseUnknown_var element : infos.RefusedElements) refused.Add(element);
  return std::ranges::none_of(infos.SelectedSpecs,
                              [&](const ZORBaseUnknown_WR& selected) { return refused.Has(selected.Get()); });
}

// Whether one of the features stays in another body than the target's. Without `stopAtFirst`, `blocking` gets
// all features that aren't selected, also those that lie in the target's body already.
bool AnyStaysBehind(const Features& features, const ZORIFunctionalBody_var& targetBody, bool stopAtFirst,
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
  const bool leavesModified =
      AnyStaysBehind(related.modified, targetBody, infos.StopAtFirstInvalidModifiedFeature, infos,
                     infos.BlockingModifiedFeatures);
  const bool leavesModifiers =
      AnyStaysBehind(related.modifiers, targetBody, infos.StopAtFirstInvalidLocalModifier, infos,
                     infos.BlockingLocalModifiers);
  return leavesModified || leavesModifiers;
}

ZORUnicodeString GetChainMessage(ZORBaseUnknown* element, const Related& related,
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

// Finds the specification of `body` that a face comes from. This specification makes the face itself, or it
// holds or points to an ordinary body whose solid has the face.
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
        // A maker in the combining shape doesn't count: it only carries the solid that the dress-up cuts.
        if (Says(&TrevalonCFSServices::IsInCFS, maker, nullptr)) continue;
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

// Tells whether the element may move to the target. With `fullCheck`, the target may lie in another
// functional body: so the questions that only matter for such a move are asked, too.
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
    // -1: a global specification without fixed place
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

  // The specifications of the set move together, and with the others that are selected. So when one of them
  // is checked, all of these count as selected.
  ZORFMChangePositionInfos together;
  together.IgnoreGlobalFuncSpecPosition = infos.IgnoreGlobalFuncSpecPosition;
  together.SelectedSpecs = infos.SelectedSpecs;
  FeatureSet selected;
  for (const ZORBaseUnknown_var specification : infos.SelectedSpecs) selected.Add(specification);
  for (const ZORBaseUnknown_var& specification : specifications) {
    if (selected.Add(specification)) together.SelectedSpecs.Append(specification.Get());
  }
  bool allAuthorized = true;
  const HRESULT checked = ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    RemoveAllLocalList(together);
    together.EFSToMove.RemoveAll();
    together.RefusedElements = infos.RefusedElements;
    ZORBoolean isAuthorized = FALSE;
    const HRESULT asked = ChangePositionAuthorized(&specification, target, fullCheck, isAuthorized, together);
    allAuthorized = allAuthorized && isAuthorized;
    if (!together.Cause.IsEmpty()) infos.Cause = together.Cause;
    if (Failed(asked)) return asked;
    for (const auto list : Causes) {
      Lists::AppendInList(&(together.*list), &(infos.*list), ZORFmListMode_NoDuplicateItem);
    }
    return S_OK;
  });
  authorized = allAuthorized && Succeeded(checked) ? TRUE : FALSE;
  return checked;
}

// Tells whether a specification may move to the target's functional body. Its modifiers, what it modifies,
// its elementary specifications, and selections that stand on it may each keep it back.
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
  if (ZORIFunctionalBody_var(element)) {  // a body takes along all that it holds
    authorized = TRUE;
    return S_OK;
  }
  const ZORIFunctionalBody_var targetBody = BodyOf(target);
  if (target && !targetBody) return E_FAIL;

  const bool isAlone = !infos.SelectedSpecs.Size();
  unsigned int status = 0;
  Related related;
  constexpr unsigned int Neighbours = ZORFmFuncSpecStatusSearchMode_Default;
  if (Failed(ReadRelated(element, Neighbours, status, related))) return E_FAIL;
  if (!isAlone && !AreStillToMove(related, targetBody, infos) &&
      Failed(ReadRelated(element, Neighbours | ZORFmFuncSpecStatusSearchMode_AllChain, status, related))) {
    return E_FAIL;
  }
  if (HasFlags(status, ZORFmFRTCStatus_IsDeactivated)) {
    infos.Cause = TrevalonErrorObjServices::NewMsg_0022A_Inactive(element);
    return S_OK;
  }
  Lists::AppendInList(&related.elementary, &infos.EFSToMove, ZORFmListMode_Unknown);

  const bool isBlocked =
      isAlone ? IsChained(related, targetBody, infos) : LeavesOthersBehind(related, targetBody, infos);
  if (isBlocked) infos.Cause = GetChainMessage(element, related, targetBody, infos);
  // For an element that moves alone the search goes on: if it also shares geometry with others, the error
  // names these.
  if (isBlocked && !isAlone) return S_OK;
  if (LiesIn(element, targetBody)) {
    authorized = TRUE;
    return S_OK;
  }
  ZORBoolean dressupsFollow = TRUE;
  if (related.elementary.Size()) {
    if (!targetBody) return S_OK;  // elementary specifications can't tell without a target
    if (Failed(ChangeFuncBodyAuthorizedForEFS(target, targetBody, dressupsFollow, infos))) return E_FAIL;
    if (!dressupsFollow) ListWhatStays(element, infos);
  }
  ZORBoolean impacted = FALSE;
  if (Failed(RetrieveImpactedBRepForChangeFuncBody(element, target, impacted, infos))) return E_FAIL;
  authorized = !isBlocked && dressupsFollow && !impacted ? TRUE : FALSE;
  return S_OK;
}

// Asks all elementary specifications, even after a refusal, as `infos` lists their answers. S_FALSE when one
// of them is undecided, E_FAIL when one has failed.
HRESULT TrevalonChangePositionServices::ChangeFuncBodyAuthorizedForEFS(ZORBaseUnknown* target,
                                                                       ZORBaseUnknown* targetBody,
                                                                       ZORBoolean& authorized,
                                                                       ZORFMChangePositionInfos& infos) {
  authorized = FALSE;
  if (!target || !targetBody || !infos.EFSToMove.Size()) return ArgumentError();
  bool allAuthorized = true, isUndecided = false, haveAnswered = true;
  for (const ZORBaseUnknown_var entry : infos.EFSToMove) {
    const ZORIElementaryFunctionalSpecification_var elementary(entry);
    ZORBoolean isAuthorized = FALSE;
    const HRESULT asked =
        elementary ? elementary->ChangeFuncBodyAuthorized(target, targetBody, infos, isAuthorized) : E_FAIL;
    if (Failed(asked)) {
      haveAnswered = false;
      continue;
    }
    (isAuthorized ? infos.AuthorizedEFS : infos.RefusedEFS).Append(entry.Get());
    if (asked == S_FALSE) {
      infos.UndecidedEFS.Append(entry.Get());
      isUndecided = true;
    }
    allAuthorized = allAuthorized && isAuthorized;
  }
  if (!haveAnswered) return E_FAIL;
  authorized = allAuthorized ? TRUE : FALSE;
  return isUndecided ? S_FALSE : S_OK;
}
