// Moves, copies and removes marked BRep features: those that give a face its colour or an attribute.
#include "ArgumentError.h"
#include "CORBAAny.h"
#include "ForEach.h"
#include "MadeFeature.h"
#include "ResultsToConnect.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORIProperty.h"

namespace {

using Basic = TrevalonBasicServices;

// Puts a copy of the BRep under the target. If a property is given, the copy gets it.
HRESULT CopyMarkedBRep(ZORISpecObject* brep, ZORBaseUnknown* target, const ZORUnicodeString& property) {
  ZORISpecObject_var clone;
  // The code returned by CloneFeature isn't looked at; whether `clone` was filled decides.
  Basic::CloneFeature(brep, Basic::GetSpecContainer(brep), &clone.Receive(), TRUE);
  if (!clone) return E_FAIL;
  MadeFeature made(clone);
  if (const ZORIProperty_var marks(clone); marks && !property.IsEmpty()) {
    // The property marks the copy by its mere name: its value stays empty.
    marks->SetProperty(property, CORBAAny());
  }
  if (Failed(Basic::AppendChild(target, clone))) return E_FAIL;
  // Reached only once the copy stands under the target. Every earlier return leaves `made` without
  // Keep.
  made.Keep();
  return S_OK;
}

// Calls `move` with each contribution of the specification and the result that the contribution brings.
template <class Move>
HRESULT MoveForEachContribution(ZORBaseUnknown* specification, Move&& move) {
  // S_FALSE tells that there was nothing to do: the element is no specification, or nothing is
  // contributed to it.
  if (!specification) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(specification)) return S_FALSE;
  std::vector<BroughtResult> brought;
  if (Failed(ReadContributions(specification, ZORFmSearch_Std, brought))) return E_FAIL;
  if (brought.empty()) return S_FALSE;
  bool all = true;
  for (const BroughtResult& each : brought) {
    // `all` comes last so that `move` still runs after an earlier failure. If the second of three
    // contributions fails, the third is still handled and the answer is E_FAIL. A contribution
    // without a result counts as a failure, too.
    all = each.frtc && Succeeded(move(each.contribution, each.frtc)) && all;
  }
  return all ? S_OK : E_FAIL;
}

}  // namespace

// A BRep qualifies if it has one of the two marks and, when `property` isn't empty, that property
// as well. One that has only "FeatureForColor" is chosen for an empty `property`, but not for a
// name that it lacks. A BRep that can't hold properties gives FALSE with S_OK.
HRESULT TrevalonBRepServices::IsABRepColorOrAtributeToMove(ZORIMfBRep* brep, ZORBoolean& toMove,
                                                           const ZORUnicodeString& property) {
  toMove = FALSE;
  if (!brep) return ArgumentError();
  const ZORIProperty_var marks(brep);
  if (!marks) return S_OK;
  toMove = (marks->HasProperty("FeatureForAttributes") || marks->HasProperty("FeatureForColor")) &&
           (property.IsEmpty() || marks->HasProperty(property));
  return S_OK;
}

// `property` plays no part in the choice of the BReps: it is only set on the copies, and a plain
// move doesn't read it.
HRESULT TrevalonBRepServices::MoveBRepColorOrAtribute(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                      ZORBoolean copy, const ZORUnicodeString& property) {
  if (!source || !target) return ArgumentError();
  const ZORIDescendants_var descendants(source);
  if (!descendants) return E_FAIL;
  ZORListValZORISpecObject_var breps;
  // The BReps are collected before the first one is moved, so the changes to the tree don't
  // disturb the loop.
  descendants->GetAllChildren(ZORIMfBRep::ClassName(), breps);
  return ForEach(breps, [&](ZORISpecObject& brep) {
    ZORBoolean toMove = FALSE;
    const HRESULT tested = IsABRepColorOrAtributeToMove(ZORIMfBRep_var(&brep), toMove, "");
    // An unmarked BRep returns the S_OK of the test, so skipping it is no failure.
    if (Failed(tested) || !toMove) return tested;
    return copy ? CopyMarkedBRep(&brep, target, property) : Basic::AppendChild(target, &brep);
  });
}

// Takes the marked BReps from each result to its contribution, the opposite way to
// MoveBRepFeaturesForColorOnFRTCs, and never copies.
HRESULT TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(ZORBaseUnknown* specification) {
  return MoveForEachContribution(specification, [](ZORISpecObject* contribution, ZORISpecObject* frtc) {
    return MoveBRepColorOrAtribute(frtc, contribution, FALSE, "");
  });
}

HRESULT TrevalonBRepServices::MoveBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification, ZORBoolean copy,
                                                              const ZORUnicodeString& property) {
  return MoveForEachContribution(specification, [&](ZORISpecObject* contribution, ZORISpecObject* frtc) {
    return MoveBRepColorOrAtribute(contribution, frtc, copy, property);
  });
}

// Here `property` does narrow the choice. Given the name that MoveBRepColorOrAtribute put on its
// copies, this removes the BReps marked with it and leaves the other coloured ones. With an empty
// name, all marked BReps below the element go.
HRESULT TrevalonBRepServices::RazBRepFeaturesForColorOrAttribute(ZORBaseUnknown* element,
                                                                 const ZORUnicodeString& property) {
  if (!element) return ArgumentError();
  const ZORIDescendants_var descendants(element);
  if (!descendants) return E_FAIL;
  ZORListValZORISpecObject_var breps;
  descendants->GetAllChildren(ZORIMfBRep::ClassName(), breps);
  return ForEach(breps, [&](ZORISpecObject& brep) {
    ZORBoolean marked = FALSE;
    const HRESULT tested = IsABRepColorOrAtributeToMove(ZORIMfBRep_var(&brep), marked, property);
    return Failed(tested) || !marked ? tested : Basic::RemoveObject(&brep);
  });
}

// Unlike the moves, this answers S_FALSE when the results can't be read, and S_OK when the list of
// results is empty.
HRESULT TrevalonBRepServices::RazBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification,
                                                             const ZORUnicodeString& property) {
  if (!specification) return ArgumentError();
  std::vector<ResultToConnect> results;
  if (!ZORIFunctionalSpecification_var(specification) ||
      Failed(ReadResultsToConnect(specification, ZORFmManageContribution_All, results))) {
    return S_FALSE;
  }
  bool all = true;
  for (const ResultToConnect& result : results) {
    // `&=` evaluates its right side each time, so the remaining results are still cleared after a
    // failure. A missing result also turns the answer into E_FAIL.
    all &= result.frtc && Succeeded(RazBRepFeaturesForColorOrAttribute(result.frtc, property));
  }
  return all ? S_OK : E_FAIL;
}
