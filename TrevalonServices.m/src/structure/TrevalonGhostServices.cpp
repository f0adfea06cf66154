#include "TrevalonGhostServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "GhostCount.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "MoveColours.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiActivity.h"

namespace {

using Errors = TrevalonErrorObjServices;
using Specifications = TrevalonFunctionalSpecificationServices;

struct Selection {
  Features specifications;
  ZORIFunctionalBody_var body;
};

HRESULT TakeAllIn(ZORBaseUnknown* bodyOrSet, Selection& selection) {
  selection.specifications = *LocalSpecificationsIn(bodyOrSet);
  selection.body = BodyOf(bodyOrSet);
  return selection.body ? S_OK : E_FAIL;
}

// S_FALSE for specifications of several bodies, of which a warning tells.
HRESULT Read(const Features& selected, Selection& selection) {
  if (selected.Size() == 1 && (ZORIFunctionalSet_var(selected[1]) || ZORIFunctionalBody_var(selected[1]))) {
    return TakeAllIn(selected[1], selection);
  }
  FeatureSet met;
  for (const ZORBaseUnknown_var& element : selected) {
    const ZORIFunctionalBody_var body = ZORIFunctionalSpecification_var(element) ? BodyOf(element) : nullptr;
    if (!body) return ReturnNewError(&Errors::NewError_0040_InvalidFuncElem, element, "");
    if (selection.body && !(selection.body == body)) {
      const HRESULT told = ReturnNewError(&Errors::NewError_0075_LocalGotoKO, element, selection.body,
                                          " Does not belong to the same Functional set ");
      return Failed(told) ? E_FAIL : S_FALSE;
    }
    selection.body = body;
    if (met.Add(element)) selection.specifications.Append(element);
  }
  return selection.body ? S_OK : E_FAIL;
}

// What lies in an instance of a template is seen only while that is shown.
void AddInstancesAround(Selection& selection) {
  FeatureSet met(&selection.specifications);
  for (int i = 1; i <= selection.specifications.Size(); ++i) {
    const auto instance = AncestorOf<ZORIUdfFeature>(selection.specifications[i]);
    if (instance && BodyOf(instance) == selection.body && met.Add(instance))
      selection.specifications.Append(instance);
  }
}

// A specification that is switched off takes no part in the solid, hidden or not.
HRESULT ShowSwapped(ZORBaseUnknown* specification, bool ghost) {
  MoveColours(specification,
              !ghost && Says(&TrevalonActivityServices::IsActive, specification, ZORMbiActivity_Geometric));
  return TrevalonBaseUIServices::RedrawNode(specification);
}

HRESULT Swap(ZORBaseUnknown* specification, bool ghost, Features& changed) {
  const ZORIFmGhostStatus_var status(specification);
  ZORBoolean before = FALSE;
  if (!status || Failed(status->GetGhostStatus(before))) return E_FAIL;
  if ((before != FALSE) == ghost) return S_OK;
  changed.Append(specification);
  if (Failed(InApplicationFrame([&] { return status->SetGhostStatus(ghost); }))) {
    if (ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL)) return E_FAIL;
    return ReturnNewError(&Errors::NewError_0040_InvalidFuncElem, specification, "");
  }
  return ShowSwapped(specification, ghost);
}

HRESULT SwapAll(const Features& specifications, bool ghost, Features& changed) {
  return ForEach(specifications, [&](ZORBaseUnknown& each) { return Swap(&each, ghost, changed); });
}

// Asked before anything changes.
HRESULT CheckCanSwap(const Features& specifications, bool ghost) {
  return ForEach(specifications, [&](ZORBaseUnknown& each) {
    const bool isGhost = Says(&TrevalonBasicServices::IsGhost, &each);
    return isGhost == ghost ? S_OK : TrevalonFRTCServices::CheckTellsResults(&each);
  });
}

// Every set of the body counts what it holds. So does the body, unless it is a plain one, which has no mark.
HRESULT Mark(ZORBaseUnknown* body, Features& changed) {
  OwnedList<Features> sets;
  TrevalonServices::ListAllFunctionalChildren(body, sets.Receive(), ZORIFunctionalSet::ClassName(),
                                              ZORFmFuncElemType_Set);
  Features marked = *sets;
  if (ZORIFunctionalSet_var(body) && !marked.Locate(body)) marked.Append(body);
  return ForEach(marked, [&](ZORBaseUnknown& set) {
    GhostCount count;
    if (Failed(count.AddFrom(&set))) return E_FAIL;
    const HRESULT written = WriteGhostMark(&set, count.GetMark());
    if (written != S_OK) return written;
    changed.Append(&set);
    return TrevalonBaseUIServices::RedrawNode(&set);
  });
}

// Refused half way, local work leaves everything as it was.
void TakeBack(const Features& swapped, const Features& hidden) {
  const FeatureSet wasShown(&hidden);
  for (const ZORIFmGhostStatus_var status : swapped) {
    const bool ghost = !wasShown.Has(status);
    InHostFrame([&] { return status->SetGhostStatus(ghost); });
    InHostFrame([&] { return ShowSwapped(status, ghost); });
  }
}

// The functional bodies around a body that a specification holds.
Features OuterBodies(ZORBaseUnknown* body) {
  Features sets, bodies;
  TrevalonFunctionalSetServices::GetFatherFunctionalSets(body, sets, ZORFmFuncSetType_WithMain, &bodies);
  bodies.RemoveDuplicates();
  bodies.RemoveValue(body);
  return bodies;
}

}  // namespace

HRESULT TrevalonGhostServices::ManageGhostStatus(const Features* selected,
                                                 const ZORFmGhostActivationPropagation& propagation,
                                                 const ZORFmGhostFuncBodyMngt& bodies,
                                                 Features& specifications, Features& sets) {
  if (!selected) return ArgumentError();
  const bool withOuterBodies = bodies == ZORFmGhostFuncBodyMngt_OtherBodiesGhost;
  if (!withOuterBodies && bodies != ZORFmGhostFuncBodyMngt_OneBody) return E_FAIL;
  Selection selection;
  const HRESULT read = Read(*selected, selection);
  if (read != S_OK) return Failed(read) ? E_FAIL : S_OK;
  const OwnedList<Features> all = LocalSpecificationsIn(selection.body);
  if (!all.Size() || !selection.specifications.Size()) {
    return ReturnNewError(&Errors::NewError_0079_NoLocalFuncSpecFoundInSelection, "No Local FuncSpec found.");
  }

  const bool isChosenGhost = propagation == ZORFmGhostActivationPropagation_SelectionGhost;
  if (!isChosenGhost) AddInstancesAround(selection);
  Features globals, hidden, shown;
  Features &chosen = isChosenGhost ? hidden : shown, &others = isChosenGhost ? shown : hidden;
  for (const ZORBaseUnknown_var& each : selection.specifications) {
    (Specifications::IsAGlobalFuncSpec(each) ? globals : chosen).Append(each);
  }
  if (isChosenGhost || propagation == ZORFmGhostActivationPropagation_SelectionLocal) {
    const FeatureSet isChosen(&selection.specifications);
    for (const ZORBaseUnknown_var& each : all) {
      if (!isChosen.Has(each)) others.Append(each);
    }
  }
  Features affected;
  if (withOuterBodies) affected = OuterBodies(selection.body);
  for (const ZORBaseUnknown_var& outer : affected) hidden.Append(*LocalSpecificationsIn(outer));
  affected.Append(selection.body);

  if (Failed(CheckCanSwap(hidden, true)) || Failed(CheckCanSwap(shown, false))) return E_FAIL;
  Features swapped, marked;
  const auto mark = [&] {
    return ForEach(affected, [&](ZORBaseUnknown& body) { return Mark(&body, marked); });
  };
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);  // what the checks went on without is no reason
  const HRESULT done = InApplicationFrame([&] {
    return Failed(SwapAll(hidden, true, swapped)) || Failed(SwapAll(shown, false, swapped)) ? E_FAIL : mark();
  });
  if (Failed(done)) {
    const KeptLastError reason;
    TakeBack(swapped, hidden);
    mark();
    return E_FAIL;
  }
  specifications.Append(swapped);
  sets.Append(marked);
  if (globals.Size() != 1 || specifications.Size() || sets.Size()) return S_OK;
  return ReturnNewError(&Errors::NewError_0078_InvalidGlobalFuncSpecForLocalGotoMngt, globals[1],
                        " Impossible to manage ghost status on Globla FuncSpec.");
}
