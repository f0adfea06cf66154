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

HRESULT SelectAllIn(ZORBaseUnknown* bodyOrSet, Selection& selection) {
  selection.specifications = *LocalSpecificationsIn(bodyOrSet);
  selection.body = BodyOf(bodyOrSet);
  return selection.body ? S_OK : E_FAIL;
}

// Reads the selected specifications and their body; for a single set or body, all local specifications in it.
// S_FALSE and a warning when the specifications lie in several bodies.
HRESULT ReadSelection(const Features& selected, Selection& selection) {
  if (selected.Size() == 1 && (ZORIFunctionalSet_var(selected[1]) || ZORIFunctionalBody_var(selected[1]))) {
    return SelectAllIn(selected[1], selection);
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

// Adds the instances of templates around the selected specifications, which are seen only while their
// instance is shown.
void AddInstancesAround(Selection& selection) {
  FeatureSet met(&selection.specifications);
  for (int i = 1; i <= selection.specifications.Size(); ++i) {
    const auto instance = AncestorOf<ZORIUdfFeature>(selection.specifications[i]);
    if (instance && BodyOf(instance) == selection.body && met.Add(instance))
      selection.specifications.Append(instance);
  }
}

// Shows the new state in the tree and on the solid. The colours go to the solid if the specification is
// neither hidden nor switched off, else to its results.
HRESULT ShowSwapped(ZORBaseUnknown* specification, bool ghost) {
  MoveColours(specification,
              !ghost && Says(&TrevalonActivityServices::IsActive, specification, ZORMbiActivity_Geometric));
  return TrevalonBaseUIServices::RedrawNode(specification);
}

// Makes the specification a ghost, or shows it again.
HRESULT SwapStatus(ZORBaseUnknown* specification, bool ghost, Features& changed) {
  const ZORIFmGhostStatus_var status(specification);
  ZORBoolean wasGhost = FALSE;
  if (!status || Failed(status->GetGhostStatus(wasGhost))) return E_FAIL;
  if ((wasGhost != FALSE) == ghost) return S_OK;
  changed.Append(specification);
  if (Failed(InApplicationFrame([&] { return status->SetGhostStatus(ghost); }))) {
    if (ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL)) return E_FAIL;
    return ReturnNewError(&Errors::NewError_0040_InvalidFuncElem, specification, "");
  }
  return ShowSwapped(specification, ghost);
}

// Checks that the specifications can change, before the first one does.
HRESULT CheckCanSwap(const Features& specifications, bool ghost) {
  return ForEach(specifications, [&](ZORBaseUnknown& specification) {
    const bool isGhost = Says(&TrevalonBasicServices::IsGhost, &specification);
    return isGhost == ghost ? S_OK : TrevalonFRTCServices::CheckTellsResults(&specification);
  });
}

// Marks the body and the designer's sets in it: all of their local specifications are ghosts, some, or none.
// A body without result gets no mark, nor does one of the old form.
HRESULT MarkSetsIn(ZORBaseUnknown* body, Features& changed) {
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

// Gives the specifications their old state again.
void SwapBack(const Features& swapped, const Features& hidden) {
  const FeatureSet wasShown(&hidden);
  for (const ZORIFmGhostStatus_var status : swapped) {
    const bool ghost = !wasShown.Has(status);
    InHostFrame([&] { return status->SetGhostStatus(ghost); });
    InHostFrame([&] { return ShowSwapped(status, ghost); });
  }
}

// Hides and shows the specifications, and marks the sets in the bodies. When one of these steps fails, the
// specifications get their old state again.
HRESULT SwapAllOrNone(const Features& hidden, const Features& shown, const Features& bodies,
                      Features& swapped, Features& marked) {
  const auto swapAll = [&](const Features& specifications, bool ghost) {
    return ForEach(specifications, [&](ZORBaseUnknown& each) { return SwapStatus(&each, ghost, swapped); });
  };
  const auto markSets = [&] {
    return ForEach(bodies, [&](ZORBaseUnknown& body) { return MarkSetsIn(&body, marked); });
  };
  // The checks may have left an error, which wouldn't be the reason if the change fails.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const HRESULT allSwapped = InApplicationFrame(
      [&] { return Failed(swapAll(hidden, true)) || Failed(swapAll(shown, false)) ? E_FAIL : markSets(); });
  if (Succeeded(allSwapped)) return S_OK;
  const KeptLastError reason;
  SwapBack(swapped, hidden);
  markSets();
  return E_FAIL;
}

// Lists the functional bodies whose sets hold `body`, as when it lies in a specification of another body.
Features OuterBodies(ZORBaseUnknown* body) {
  Features sets, bodies;
  TrevalonFunctionalSetServices::GetFatherFunctionalSets(body, sets, ZORFmFuncSetType_WithMain, &bodies);
  bodies.RemoveDuplicates();
  bodies.RemoveValue(body);
  return bodies;
}

}  // namespace

// Hides some local specifications as ghosts, and shows others. `propagation` tells whether the selected ones
// are hidden or shown, and what becomes of the rest.
HRESULT TrevalonGhostServices::ManageGhostStatus(const Features* selected,
                                                 const ZORFmGhostActivationPropagation& propagation,
                                                 const ZORFmGhostFuncBodyMngt& bodies,
                                                 Features& specifications, Features& sets) {
  if (!selected) return ArgumentError();
  const bool withOuterBodies = bodies == ZORFmGhostFuncBodyMngt_OtherBodiesGhost;
  if (!withOuterBodies && bodies != ZORFmGhostFuncBodyMngt_OneBody) return E_FAIL;
  Selection selection;
  const HRESULT read = ReadSelection(*selected, selection);
  // S_FALSE: nothing changes, and the warning tells why.
  if (read != S_OK) return Failed(read) ? E_FAIL : S_OK;
  const OwnedList<Features> localSpecifications = LocalSpecificationsIn(selection.body);
  if (!localSpecifications.Size() || !selection.specifications.Size())
    return ReturnNewError(&Errors::NewError_0079_NoLocalFuncSpecFoundInSelection, "No Local FuncSpec found.");

  const bool hidesSelection = propagation == ZORFmGhostActivationPropagation_SelectionGhost;
  if (!hidesSelection) AddInstancesAround(selection);
  Features globals, hidden, shown;
  Features &chosen = hidesSelection ? hidden : shown, &others = hidesSelection ? shown : hidden;
  for (const ZORBaseUnknown_var& specification : selection.specifications)
    (Specifications::IsAGlobalFuncSpec(specification) ? globals : chosen).Append(specification);
  // With the propagation OnlySelection, the other specifications of the body stay as they are.
  if (hidesSelection || propagation == ZORFmGhostActivationPropagation_SelectionLocal) {
    const FeatureSet inSelection(&selection.specifications);
    for (const ZORBaseUnknown_var& specification : localSpecifications)
      if (!inSelection.Has(specification)) others.Append(specification);
  }
  Features affectedBodies = withOuterBodies ? OuterBodies(selection.body) : Features();
  // While the designer works in an inner body, the local specifications of the outer ones are hidden.
  for (const ZORBaseUnknown_var& outer : affectedBodies) hidden.Append(*LocalSpecificationsIn(outer));
  affectedBodies.Append(selection.body);

  if (Failed(CheckCanSwap(hidden, true)) || Failed(CheckCanSwap(shown, false))) return E_FAIL;
  Features swapped, marked;
  if (Failed(SwapAllOrNone(hidden, shown, affectedBodies, swapped, marked))) return E_FAIL;
  specifications.Append(swapped);
  sets.Append(marked);
  if (globals.Size() != 1 || specifications.Size() || sets.Size()) return S_OK;
  // Nothing has changed. The error tells that the selected global specification can't become a ghost.
  return ReturnNewError(&Errors::NewError_0078_InvalidGlobalFuncSpecForLocalGotoMngt, globals[1],
                        " Impossible to manage ghost status on Globla FuncSpec.");
}
