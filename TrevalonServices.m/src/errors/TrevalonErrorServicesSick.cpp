// Update cycles, and the sick features that explain an update error to the designer.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "IsUnder.h"
#include "SupportOf.h"
#include "TrevalonBasicServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonGeometryServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIKeshRelationExp.h"
#include "ZORIMfBRep.h"
#include "ZORIMfPublicFeature.h"
#include "ZORIUpdateError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORTrace.h"

namespace {

using Debug = ZOREFunctionalDebugServicesAdpt;
using Host = ZORMbiErrorServices;

constexpr const char* TraceRule = "************************************************************************";

// Writes to the trace while errors are debugged.
template <class... Texts>
void TraceLines(const Texts&... texts) {
  // The caller builds the arguments before this check runs, so it saves the trace calls but not
  // the cost of making the texts.
  if (!Host::DebugErrorActif()) return;
  for (const ZORUnicodeString& text : {ZORUnicodeString(texts)...}) {
    ZORTrace(ZORTraceKind::Information, text);
  }
}

void TraceFeature(const char* what, ZORBaseUnknown* feature) {
  // The flag is tested here as well because DumpOBJ would otherwise run before TraceLines could
  // turn the text down.
  if (Host::DebugErrorActif()) TraceLines("", what + Debug::DumpOBJ(feature, 0));
}

void TraceFeatures(const char* title, const ZORListValZORISpecObject_var& features) {
  if (!Host::DebugErrorActif()) return;
  // DumpOBJ takes the title together with a list of plain objects, so the features are first put
  // into such a list.
  ZORListValZORBaseUnknown_var objects;
  for (const ZORISpecObject_var& feature : features) objects.Append(feature);
  TraceLines(Debug::DumpOBJ(objects, title));
}

// For a selection on a functional set, returns the visible feature that holds the selection. Null for
// anything else.
ZORISpecObject_var UserOfSelectionOnSet(const ZORBaseUnknown_var& pointing) {
  const ZORIMfBRep_var brep(pointing);
  if (!brep) return nullptr;
  TraceFeature("- BRep feature found : ", brep);
  const ZORISpecObject_var support = SupportOf(brep);
  TraceFeature("-   Support of BRep is : ", support);
  // The selection itself isn't returned: the search for a visible feature starts at its father.
  // The result can still be null, so callers must test it.
  return ZORIFunctionalSet_var(support) ? TrevalonErrorServices::GetVisibleFeature(FatherOf(brep)) : nullptr;
}

// Makes a separate error for the given feature, because an error holds its associated feature and
// so can't serve several carriers. A feature that can't carry an update error is passed over
// silently.
void PutCycleError(ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  const ZORIUpdateError_var carrier(feature);
  if (!carrier) return;
  const auto error = ZORHandle<ZORMfErrUpdateCycle>::Adopt(new ZORMfErrUpdateCycle);
  error->SetDiagnostic(text);
  error->SetAssociatedFeature(feature);
  carrier->SetUpdateError(error);
}

// Puts a cycle error also on the other elements that show the errors of this specification.
void PutCycleErrorOnSharers(ZORBaseUnknown* specification, const ZORUnicodeString& text) {
  ZORListValZORISpecObject_var sharers;
  TrevalonErrorServices::GetFuncElemsForDupliUdateError(specification, sharers);
  for (const ZORISpecObject_var& sharer : sharers) PutCycleError(sharer, text);
}

// Removes the sick features that the tree shows through another one. Selections stay: the designer
// may have to make them anew.
void RemoveShownThroughOthers(const ZORListValZORISpecObject_var& features, ZORMfErrUpdate& error) {
  // The loop walks the list that the caller fetched, while the removals go to the error itself.
  for (const ZORISpecObject_var& feature : features) {
    if (ZORIMfBRep_var(feature)) continue;
    const ZORISpecObject_var visible = TrevalonErrorServices::GetVisibleFeature(feature);
    // A feature for which no visible one is found stays, as nothing else in the tree would stand
    // for it.
    if (visible && !(visible == feature)) error.RemoveSickFeature(feature);
  }
}

}  // namespace

// Goes through the specifications that point to the feature and keeps the visible users of
// selections on functional sets. They are appended to what the caller already has in the list. If
// the pointing specifications can't be listed, nothing is appended and the result is E_FAIL, but
// the trace is still written to its end.
HRESULT TrevalonErrorServices::AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature,
                                                        ZORListValZORISpecObject_var& cycle) {
  TraceLines(
      "", TraceRule,
      "-> Check on potential update cycles with TrevalonBRepServices::ValidateSelection may not have been "
      "performed.",
      "-> Check if BRep of type MfRelimited is necessary.", "",
      "Searching for features involved in update cycle...");
  TraceFeature("- Associated feature in update cycle error : ", feature);
  ZORListValZORBaseUnknown_var pointing;
  const HRESULT listed =
      TrevalonBasicServices::GetPointingSpec(feature, ZORISpecObject::ClassId(), FALSE, pointing);
  // The list may come in filled, so only growth shows that something was found.
  const int sizeBefore = cycle.Size();
  if (Succeeded(listed)) {
    for (const ZORBaseUnknown_var& user : pointing) {
      const ZORISpecObject_var found = UserOfSelectionOnSet(user);
      if (!found) continue;
      cycle.Append(found);
      TraceFeature("-   Feature found in update cycle : ", found);
    }
  }
  // The feature closes the cycle, and is left out when no user was found. For example, a list that
  // comes in with 1 entry and gains 2 users has size 3, which is more than 1, so the feature
  // becomes the fourth entry.
  if (cycle.Size() > sizeBefore) cycle.Append(feature);
  TraceLines("");
  TraceFeatures("List of sick features", cycle);
  TraceLines(std::string(" ") + TraceRule);
  return Failed(listed) ? E_FAIL : S_OK;
}

// Puts the first error on the specification concerned; the second is merely told the same
// associated feature and is left to the caller. The text goes into the additional errors made here
// for an elementary specification and for the sharers, not into the two that were passed in.
HRESULT TrevalonErrorServices::SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature,
                                                            const ZORUnicodeString& text,
                                                            ZORMfErrUpdateCycle*& first,
                                                            ZORMfErrUpdateCycle*& second) {
  if (!feature || !first || !second) return ArgumentError();
  if (!ZORIUpdateError_var(feature)) return E_FAIL;
  ZORBaseUnknown_var concernedFeature(feature);
  ZORIFunctionalSpecification_var specification(feature);
  // An elementary specification shows the error together with the specification that it belongs to.
  if (const ZORIElementaryFunctionalSpecification_var efs(feature); efs) {
    // Both exits come before any error is put, so a failed call or an elementary specification
    // without owner leaves everything unmarked. In the second case the result is still S_OK.
    if (Failed(efs->GetFunctionalSpecification(&specification.Receive()))) return E_FAIL;
    if (!specification) return S_OK;
    // From here on the owner takes the place of the feature, which gets an error of its own.
    concernedFeature = specification;
    PutCycleError(feature, text);
  }
  // The test at the start was for the feature; the owner that may have replaced it has to be asked
  // anew.
  if (const ZORIUpdateError_var carrier(concernedFeature); carrier) {
    first->SetAssociatedFeature(concernedFeature);
    second->SetAssociatedFeature(concernedFeature);
    carrier->SetUpdateError(first);
  }
  if (specification) PutCycleErrorOnSharers(specification, text);
  return S_OK;
}

// Adds the feature if visibility doesn't matter, if it is a selection, or if it is visible.
// Otherwise the sick features of the other error are added in its place, without a test of their
// visibility. A hidden feature without another error adds nothing.
void TrevalonErrorServices::AddSickFeature(ZORMfErrUpdate* error, ZORBaseUnknown* feature,
                                           ZORBoolean onlyVisible, ZORMfErrUpdate* other) {
  // The pointer is checked for a deleted error before any method is called on it.
  if (!feature || !error || Host::DeletedErrorPointer(error)) return;
  ZORBoolean parametersShown = FALSE;
  if (!onlyVisible || ZORIMfBRep_var(feature) ||
      TrevalonBasicServices::IsVisibleFeature(feature, parametersShown)) {
    return error->AddSickFeature(feature);
  }
  if (!other) return;
  ZORListValZORISpecObject_var otherSick;
  other->GetSickFeatures(otherSick);
  for (const ZORISpecObject_var& sick : otherSick) {
    if (sick) error->AddSickFeature(sick);
  }
}

// Adds the feature to the error, then thins out its sick features so that those shown through
// another one don't appear as well.
void TrevalonErrorServices::ManageSickFeatures(ZORBaseUnknown* feature, ZORMfErrUpdate* error) {
  if (!feature || !error || Host::DeletedErrorPointer(error)) return;
  // With no other error to draw on, a hidden feature that is no selection is simply left out.
  AddSickFeature(error, feature, TRUE, nullptr);
  ZORListValZORISpecObject_var ownSick;
  error->GetSickFeatures(ownSick);
  RemoveShownThroughOthers(ownSick, *error);
  ZORListValZORISpecObject_var allSick;
  // This wider list is fetched after the first removals, so it is read from the error as they left
  // it.
  error->GetAllSickFeatures(allSick);
  RemoveShownThroughOthers(allSick, *error);
}

ZORBoolean TrevalonErrorServices::IsFeatureToKeepInErrorList(const ZORISpecObject_var& feature) {
  if (!feature) return FALSE;
  // Relations are kept before visibility is asked; anything else must be a public feature and
  // visible.
  if (ZORIKeshRelationExp_var(feature)) return TRUE;
  ZORBoolean parametersShown = FALSE;
  return ZORIMfPublicFeature_var(feature) ? TrevalonBasicServices::IsVisibleFeature(feature, parametersShown)
                                          : FALSE;
}

HRESULT TrevalonErrorServices::GetListOfSickFeatures(ZORError* error,
                                                     ZORListValZORISpecObject_var& features) {
  // Emptied before the checks, so that a caller never finds old entries after a failure.
  features.RemoveAll();
  if (!error || error->IsNull()) return ArgumentError();
  const ZORMfErrUpdate* const asUpdateError = Host::CastToZORMfErrUpdate(error);
  // S_FALSE counts as a success: a caller that tests with Failed goes on with an empty list, as
  // RetrieveUnresolveBReps does.
  if (!asUpdateError) return S_FALSE;
  asUpdateError->GetAllSickFeatures(features);
  return S_OK;
}

// Appends the descendants that have an update error and bodies kept for it. The caller's list
// isn't emptied first, and a feature that has no access to descendants gives S_OK with nothing
// added.
HRESULT TrevalonErrorServices::GetSickFeaturesWithTopoError(ZORBaseUnknown* feature,
                                                            ZORListValZORBaseUnknown_var& features) {
  if (!feature) return ArgumentError();
  const ZORIDescendants_var descendants(feature);
  if (!descendants) return S_OK;
  ZORListValZORISpecObject_var children;
  descendants->GetAllChildren(ZORIUpdateError::ClassName(), children);
  for (const ZORISpecObject_var& child : children) {
    ZORBoolean hasBodies = FALSE;
    // The bodies are looked up only for a child that has an error; if that lookup fails, the child
    // is passed over.
    if (Host::HasUpdateError(child) &&
        Succeeded(TrevalonGeometryServices::HasBodyOnError(child, hasBodies)) && hasBodies) {
      features.Append(child);
    }
  }
  return S_OK;
}

// Collects the unsolved selections under the element, and the features outside it that they need.
// E_FAIL can also mean that some selection was passed over; the lists then still hold the others.
HRESULT TrevalonErrorServices::RetrieveUnresolveBReps(ZORError* error, ZORBaseUnknown* element,
                                                      ZORListValZORBaseUnknown_var& breps,
                                                      ZORListValZORBaseUnknown_var& features,
                                                      ZORRawCollint& inside) {
  if (!error || !element || error->IsNull()) return ArgumentError();
  ZORListValZORISpecObject_var sick;
  if (Failed(GetListOfSickFeatures(error, sick))) return E_FAIL;
  bool all = true;
  for (const ZORISpecObject_var& feature : sick) {
    const ZORIMfBRep_var brep(feature);
    // Solved selections and features of other kinds are no obstacle, so they leave the result
    // alone.
    if (feature && (!brep || brep->IsSolved(nullptr))) continue;
    const ZORISpecObject_var support = SupportOf(brep);
    if (!support || !IsUnder(feature, element)) {
      all = false;
      continue;
    }
    // This list and breps grow in step: entry i tells whether the support of selection i lies
    // under the element. Two selections, the first with its support inside and the second outside,
    // give 1 and 0.
    inside.Append(IsUnder(support, element) ? 1 : 0);
    breps.Append(feature);
    ZORListValZORBaseUnknown_var needed;
    brep->GetSupportFeatures(needed);
    for (const ZORBaseUnknown_var& other : needed) {
      // These entries don't match breps by position, as one selection may add several or none.
      if (other && !IsUnder(other, element)) features.Append(other);
    }
  }
  return all ? S_OK : E_FAIL;
}
