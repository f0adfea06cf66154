// Moves specifications and sets to another functional body, and their shapes to its combining shape.
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "CombiningShapes.h"
#include "ContributionsInTransit.h"
#include "Features.h"
#include "HostFrame.h"
#include "KeptPlace.h"
#include "ModifierChains.h"
#include "NewFather.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonListServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "TurnsInSolid.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmManageContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIMfBRep.h"

namespace {

using Contributions = TrevalonContributionServices;
using Errors = TrevalonErrorObjServices;
using Keys = ZORListValZORISpecAttrKey_var;

// Lists the element itself and, if it is a set, the specifications in it.
HRESULT ListMoving(ZORISpecObject* element, Features& moving) {
  OwnedList<Features> held;
  if (ZORIFunctionalSet_var(element) && Failed(ListSpecificationsIn(element, held))) return E_FAIL;
  moving.Append(*held);
  moving.Append(element);
  return S_OK;
}

// Contributions are made again in the other body: so each specification must be able to tell its results.
HRESULT CheckAllTellResults(ZORISpecObject* element) {
  Features moving;
  if (Failed(ListMoving(element, moving))) return E_FAIL;
  for (const ZORBaseUnknown_var& specification : moving) {
    if (!ZORIFunctionalSpecification_var(specification)) continue;
    std::vector<ResultToConnect> results;
    if (Failed(TrevalonFRTCServices::CheckTellsResults(specification)) ||
        Failed(ReadResultsToConnect(specification, ZORFmManageContribution_All, results))) {
      return E_FAIL;
    }
  }
  return S_OK;
}

// Lists the solids that a dress-up cuts in its old body. In the new one it gets others.
void ListCutSolids(ZORIFunctionalSpecification& specification, Features& solids) {
  OwnedList<Features> elements;
  specification.GetListOfElementaryFuncSpecs(elements.Receive());
  for (const ZORIElementaryFunctionalSpecification_var element : elements) {
    ZORISpecObject_var solid;
    if (element && Succeeded(element->GetInputContext(&solid.Receive()))) solids.Append(solid);
  }
}

// Finds out whether the element would wait for itself in the new body. That is so when the element needs the
// new body, or one of the operands there to which it would contribute.
HRESULT DetectCycle(ZORISpecObject* element, ZORIFunctionalBody* newBody,
                    const ZORFMChangePositionInfos& infos, bool& cycle, Features& onCycle) {
  Features moving;
  if (Failed(ListMoving(element, moving))) return E_FAIL;
  const ZORICFS_var newCFS = CombiningShapeOf(newBody);
  cycle = false;
  // For each group of combining-shape elements, `met` lists the features that needn't be searched again. At
  // first, these are specifications that have arrived in the new body and contribute to this group: they
  // can't need its elements.
  auto met = infos.Arrived;
  for (const ZORIFunctionalSpecification_var specification : moving) {
    if (!specification) continue;  // a set needs only what it holds
    Features cfes, cutSolids;
    ListCutSolids(*specification, cutSolids);
    TrevalonServices::GetImplicitLinkedBuckets(specification, cfes, newCFS);
    Features& visited = met[{cfes.begin(), cfes.end()}];
    // For a dress-up, the search also leaves out the solids that it cuts in its old body.
    if (cutSolids.Size()) cutSolids.Append(visited);
    ZORBoolean noCycle = FALSE;
    const HRESULT searched = TrevalonBasicServices::HasNoSpecCycle(
        newBody, specification, cutSolids.Size() ? cutSolids : visited, noCycle, &cfes, &onCycle);
    cycle = !noCycle;
    if (Failed(searched) || cycle) return searched;
  }
  return S_OK;
}

bool IsNeededByOthers(ZORISpecObject* element) {
  Features users;
  TrevalonBasicServices::GetPointingSpec(element, ZORIFunctionalSpecification::ClassId(), FALSE, users);
  return users.Size() > 0;
}

// Whether the position means a place beside the set, not in it. A root set has no place beside it.
bool IsPlaceBeside(ZORBaseUnknown* set, ZORMbiPositionForInsertion position) {
  const bool isBeside =
      position == ZORMbiPositionForInsertion_Before || position == ZORMbiPositionForInsertion_After;
  return isBeside && !IsARootSet(set);
}

// Whether the pointing specification is in the list already. With `keys`, only an entry for an attribute of
// the same name counts.
bool IsListed(ZORBaseUnknown* pointing, ZORISpecAttrKey* key, const Features& specifications,
              const Keys* keys) {
  for (int i = specifications.Locate(pointing); i; i = specifications.Locate(pointing, i + 1)) {
    if (!keys || (*keys)[i] == key) return true;
  }
  return false;
}

}  // namespace

HRESULT TrevalonChangePositionServices::CheckChangeFuncBody(ZORISpecObject* element,
                                                            ZORIFunctionalBody* newBody,
                                                            ZORISpecObject* reference,
                                                            ZORMbiPositionForInsertion position,
                                                            ZORFMChangePositionInfos& infos) {
  ZORBoolean authorized = FALSE;
  if (Failed(ChangePositionAuthorized(element, newBody, TRUE, authorized, infos))) return E_FAIL;
  if (!authorized) {
    const auto newError = [&](const char* file, int line, const char* text) {
      return Errors::NewError_0022_ChangeFuncBodyKO(file, line, element, newBody, infos, text);
    };
    return ReturnNewError(newError, " Change Position not Authorized ");
  }
  const HRESULT told = CheckAllTellResults(element);
  if (Failed(told)) return told;
  bool cycle = false;
  Features onCycle;
  if (Failed(DetectCycle(element, newBody, infos, cycle, onCycle))) return E_FAIL;
  if (cycle) {
    return ReturnNewError(&Errors::NewError_0035_ImpossibleInsertionDetectCycle, element, newBody, onCycle,
                          " ==> cycle detecte");
  }
  ZORISpecObject_var newFather;
  if (Failed(
          RetrieveValidFather(reference, newBody, FM_ValidFather_OfTarget, position, &newFather.Receive()))) {
    return E_FAIL;
  }
  return CheckNewFather(newFather, element);
}

HRESULT TrevalonChangePositionServices::ChangeFuncBody(ZORIFunctionalBody* oldBody, ZORISpecObject* element,
                                                       ZORIFunctionalBody* newBody, ZORISpecObject* reference,
                                                       ZORICFS** newCFS, ZORMbiPositionForInsertion position,
                                                       ZORFMChangePositionInfos& infos) {
  if (!oldBody || !element || !newBody) return ArgumentError();
  const HRESULT checked = CheckChangeFuncBody(element, newBody, reference, position, infos);
  if (Failed(checked)) return checked;
  ZORICFS_var leftCFS, enteredCFS;
  ZORISpecObject_var oldFather, newFather;
  if (Failed(TrevalonCFSServices::GetCFSs(element, newBody, reference, &leftCFS.Receive(),
                                          &enteredCFS.Receive())) ||
      Failed(RetrieveValidFather(element, oldBody, FM_ValidFather_Current, position, &oldFather.Receive())) ||
      Failed(
          RetrieveValidFather(reference, newBody, FM_ValidFather_OfTarget, position, &newFather.Receive()))) {
    return E_FAIL;
  }

  Features moving;
  // The results of an element that moves alone keep their order in the solid. When several elements move,
  // `moving` stays empty, and JointMove keeps the order.
  if (infos.ManageEFSContributionsAtOnce) ListMoving(element, moving);
  const Features turns = ListTurns(moving);
  ContributionsInTransit contributions;
  const auto fail = [&](const char* step) -> HRESULT {
    contributions.PutBack(leftCFS);
    return ReturnNewError(&Errors::NewError_0033_ImpossibleInsertion, newFather.Get(), element, step);
  };
  // Contributions don't move: they are deleted in the old combining shape, and made again in the new one.
  if (Failed(contributions.TakeFrom(leftCFS, element))) {
    return fail(" TrevalonContributionServices::RetrieveAndCleanContributions return FAILED");
  }
  const KeptPlace oldPlace(element);
  Features selected(infos.SelectedSpecs.Size());
  for (const ZORBaseUnknown_WR& specification : infos.SelectedSpecs) selected.Append(specification.Get());
  if (Failed(TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
          oldFather, element, newFather, reference, position, &selected, oldBody,
          TrevalonPrepareFuncBody_InterFunctionalBody))) {
    return fail(" TrevalonChangePositionBasicServices::ChangePositionInOtherFather return FAILED");
  }
  Features elementary;
  if (Failed(contributions.PutInto(enteredCFS, elementary)) ||
      (infos.ManageEFSContributionsAtOnce && elementary.Size() &&
       Failed(Contributions::ManageAllContributionsEFSToMove(elementary, enteredCFS)))) {
    oldPlace.TakeBack(E_FAIL);
    return fail(" TrevalonContributionServices::MoveContributions return FAILED");
  }
  // When several elements move, their elementary specifications contribute once all have arrived.
  if (!infos.ManageEFSContributionsAtOnce) {
    TrevalonListServices::AppendInList(&elementary, &infos.EFSToMove, ZORFmListMode_NoDuplicateItem);
  }
  TakeTurns(turns);
  if (!infos.SelectedSpecs.Size()) {
    BringPartialResults(element);  // when several elements move, JointMove does this
  } else if (IsNeededByOthers(element)) {
    // When a later element contributes to the same operands, DetectCycle needn't search `element` again.
    Features cfes;
    const auto listElements = [&] {
      return TrevalonServices::GetImplicitLinkedBuckets(element, cfes, enteredCFS);
    };
    if (Succeeded(InHostFrame(listElements))) infos.Arrived[{cfes.begin(), cfes.end()}].Append(element);
  }
  EnterModifierChains(element);
  return newCFS ? HandOut(enteredCFS, newCFS) : S_OK;
}

// Brings the sub results of the moved element's specifications to the new body, too.
void TrevalonChangePositionServices::BringPartialResults(ZORISpecObject* element) {
  const ZORIFunctionalBody_var body = BodyOf(element);
  Features moved, results;
  ListMoving(element, moved);
  for (int i = 1; i <= moved.Size(); ++i) {
    OwnedList<Features> inside;
    if (Succeeded(ListSpecificationsInInstance(moved[i], inside))) moved.Append(*inside);
    TrevalonFunctionalResultInternalServices::GetListOfFunctionalSubResults(moved[i], results);
  }
  for (const ZORIFunctionalSubResult_var result : results) {
    const ZORISpecObject_var set = FatherOf(result);
    // A set that holds sub results, but no specifications, comes along as a whole.
    OwnedList<Features> others;  // specifications that a designer put beside the results
    if (ZORIFunctionalSet_var(set) && !IsARootSet(set) && BodyOf(set) != body &&
        Succeeded(ListSpecificationsIn(set, others)) && !others.Size()) {
      ZORFMChangePositionInfos infos;
      infos.StopAtFirstInvalidElement();
      const HRESULT brought = ChangePosition(set, ZORISpecObject_var(body), FALSE, nullptr, nullptr, nullptr,
                                             ZORMbiPositionForInsertion_Inside, infos);
      if (Failed(brought)) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    }
    TrevalonFunctionalResultInternalServices::FollowOwner(result);
  }
  TrevalonImportFuncSubResultServices::BringAlong(element);
}

HRESULT TrevalonChangePositionServices::RetrieveValidFather(ZORISpecObject* element, ZORIFunctionalBody* body,
                                                            FM_ValidFather kind,
                                                            ZORMbiPositionForInsertion position,
                                                            ZORISpecObject** father) {
  if (!body || !father) return ArgumentError();
  *father = nullptr;
  const ZORIFunctionalBody_var asBody(element);
  if (!element || asBody) {
    return TrevalonFunctionalBodyServices::RetrieveFuncBodyAggregator(asBody ? asBody.Get() : body, father);
  }
  ZORISpecObject_var found;
  if (!ZORIFunctionalSet_var(element)) {
    ZORIFunctionalSet_var set;
    const bool isInSet =
        Succeeded(TrevalonFunctionalSetServices::RetrieveFuncSetAggregator(element, &set.Receive()));
    found = isInSet ? ZORISpecObject_var(set) : ZORISpecObject_var(body);
  } else if (kind != FM_ValidFather_OfTarget || IsPlaceBeside(element, position)) {
    found = FatherOf(element);
  } else {
    found = element;
  }
  return found ? HandOut(found, father) : E_FAIL;
}

// Lists the specifications in other combining shapes that point at the element, with their links.
HRESULT TrevalonChangePositionServices::GetAllPointingFuncSpecImpactedByChangeFuncBody(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, Features& specifications, Keys** keys,
    Features** breps) {
  if (!element) return ArgumentError();
  const ZORISpecObject_var feature(element);
  const ZORISpecAttrAccess_var access(element);
  if (!feature || !access) return E_FAIL;
  ZORICFS_var cfs;
  const HRESULT found = TrevalonCFSServices::GetCFS(reference ? reference : element, &cfs.Receive(), "");
  if (Failed(found) || !cfs) return found;

  PointingLinks links;
  HRESULT result = links.Read(*feature);
  // Others may also be linked to a single attribute of the element.
  Keys ownKeys;
  access->ListAttrKeys(ownKeys);
  for (const ZORISpecAttrKey_var& key : ownKeys) {
    const ZORAttrInOut quality = TrevalonAttributesServices::GetCorrectedAttributeQuality(access, key);
    if ((quality != sp_IN && quality != sp_OUT) || !access->IsValued(key)) continue;
    ZORListPtrZORSpecPointing records;
    if (Failed(TrevalonBasicServices::ListPointing(element, key, records)) ||
        Failed(links.TakeOver(records))) {
      result = E_FAIL;
    }
  }
  for (const PointingLink& link : links) {
    AddPointingFuncSpecImpactedByChangeFuncBody(link.access, link.key, cfs, specifications, keys, breps);
  }
  return result;
}

// Adds the specification that the pointing feature belongs to, if it lies in another combining shape than
// `cfs`.
HRESULT TrevalonChangePositionServices::AddPointingFuncSpecImpactedByChangeFuncBody(
    ZORISpecAttrAccess* pointing, ZORISpecAttrKey* key, ZORICFS* cfs, Features& specifications, Keys** keys,
    Features** breps) {
  if (!pointing || !key || !cfs) return ArgumentError();
  if (TrevalonBasicServices::InternalModelLink(pointing, key)) return S_OK;
  const ZORIFunctionalSpecification_var owner = SpecificationOf(pointing);
  const ZORICFS_var ownerCFS = owner ? CombiningShapeOf(owner) : nullptr;
  if (!ownerCFS || ownerCFS == cfs) return S_OK;

  const ZORIMfBRep_var brep(breps ? pointing : nullptr);
  const bool isListed = brep ? CallersList(*breps).Locate(brep)
                             : IsListed(owner, key, specifications, breps && keys ? *keys : nullptr);
  if (isListed) return S_OK;
  specifications.Append(owner);
  if (keys) CallersList(*keys).Append(key);
  if (breps) CallersList(*breps).Append(brep);
  return S_OK;
}
