// Checks and changes the features on which BRep features stand.
#include "ArgumentError.h"
#include "CallersList.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "IsUnder.h"
#include "PointingLinks.h"
#include "ResultsToConnect.h"
#include "SupportOf.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonGNServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttribute.h"
#include "ZORMbiRunTimeFlags.h"
#include "ZORMfBRepReroute.h"
#include "ZORMfRerouteManager.h"
#include "ZORTrace.h"

namespace {

bool StandsOn(const ZORIMfBRep_var& brep, ZORBaseUnknown* expected) {
  // A BRep without a support gives false here. Otherwise the two features are compared through
  // IsEqual, not by pointer.
  const ZORISpecObject_var support = SupportOf(brep);
  return support && expected->IsEqual(support);
}

// Removes the links to the result from all features under the BRep.
HRESULT RemoveLinksToResult(const ZORIMfBRep_var& brep, ZORISpecObject& frtc, ZORBaseUnknown* element) {
  PointingLinks links;
  // When the read fails but has still listed some links, the work goes on with those. Only a
  // failure with an empty list ends here, and it counts as success because there is nothing to
  // remove.
  if (Failed(links.Read(frtc)) && links.IsEmpty()) return S_OK;
  bool all = true;
  for (const PointingLink& link : links) {
    // Links held outside the BRep stay. So does a link that `element` itself holds to its result,
    // even if `element` lies under the BRep.
    if (!IsUnder(link.access, brep) || element->IsEqual(link.access)) continue;
    // `&=` evaluates its right side even when `all` is already false, so one refused removal
    // doesn't keep the remaining links from being tried.
    all &= Succeeded(InHostFrame([&] { return link.access->RemoveSpecObject(link.key, &frtc); }));
  }
  return all ? S_OK : E_FAIL;
}

// Calls `reroute`, which lets the host find selections again. S_FALSE when this is switched off, or when the
// host refuses, which is only traced.
template <class Reroute>
HRESULT TryReroute(const Reroute& reroute, const char* trace) {
  return InHostFrame([&] {
    if (!ZORMbiRunTimeFlags::MBI_GEOM_REROUT_ON_UPGRADE) return S_FALSE;
    const HRESULT code = reroute();
    if (Succeeded(code)) return code;
    ZORTrace(ZORTraceKind::Error, trace);
    return S_FALSE;
  });
}

// Gives E_FAIL before the host is asked when the element is no feature or has no geometry
// interface. A refusal by the host comes back as S_FALSE, which passes a Succeeded test.
HRESULT AllowReroute(ZORBaseUnknown& element) {
  const ZORISpecObject_var feature(&element);
  if (!feature || !ZORIGeometricalElement_var(&element)) return E_FAIL;
  return TryReroute([&] { return ZORMfBRepReroute::AllowGeomRerouteOnFeatureBrepImpactedByFeature(feature); },
                    " in ZORMfBRepReroute::AllowGeomRerouteOnFeatureBrepImpactedByFeature ");
}

HRESULT RerouteToUpgraded(const ZORBaseUnknown_var& old, const ZORBaseUnknown_var& upgraded) {
  const ZORISpecObject_var from(old), to(upgraded);
  if (!from || !to) return E_FAIL;
  return TryReroute(
      [&] {
        ZORMfRerouteManager manager;
        constexpr int onUpgrade = 2;
        // The steps depend on each other: the manager first gets the old feature, then the new
        // one, and resolves only when both calls have succeeded. Otherwise the first failing code
        // goes back to TryReroute, which traces it.
        HRESULT code = manager.Initialize(onUpgrade, from, ZORListValZORISpecObject_var());
        if (Succeeded(code)) code = manager.SetFeature(to);
        return Succeeded(code) ? manager.Resolve() : code;
      },
      " in RerouteManager ");
}

// The lists run in parallel: `labels[i]` belongs to `features[i]`, counted from 1. Read refuses
// lists of different lengths, so that one index can serve both afterwards.
struct FeaturesWithBodies {
  ZORListValZORBaseUnknown_var features;
  ZORListValZORUnicodeString labels;

  bool Read(ZORBaseUnknown* element) {
    return Succeeded(TrevalonBRepServices::GetAllFeatureWithBodies(element, features, labels)) &&
           features.Size() == labels.Size();
  }
};

}  // namespace

HRESULT TrevalonBRepServices::SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* support) {
  if (!brep || !support) return ArgumentError();
  const ZORIMfBRep_var selection(brep);
  return selection ? InHostFrame([&] { return selection->SetSupport(support); }) : E_FAIL;
}

HRESULT TrevalonBRepServices::SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* owner,
                                             const ZORISpecAttrKey* key) {
  if (!brep || !owner || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(owner);
  // The attribute must already exist on the owner. A missing one gives E_FAIL and leaves the
  // support of the BRep as it was.
  if (!ZORIMfBRep_var(brep) || !access || !access->HasAttribute(key)) return E_FAIL;
  ZORISpecAttribute_var attribute;
  TrevalonAttributesServices::GetAttribute(owner, key, &attribute.Receive());
  // With an attribute as support, the BRep stands on whatever feature the attribute holds.
  return attribute ? SetBRepSupport(brep, attribute) : E_FAIL;
}

// Tells whether the BRep stands on `expected` and, unless `checkOnly` is set, moves it there
// through the attribute. Say it stands on A while B is expected: with `checkOnly` the result is
// S_OK with `correct` FALSE. Without it, the BRep is put on the attribute, and `correct` becomes
// TRUE if the support now reads as B.
HRESULT TrevalonBRepServices::CheckOrRattrapBRepSupport(ZORBaseUnknown* brep, ZORISpecAttrAccess* access,
                                                        ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                                        ZORBoolean& correct, ZORBoolean& solved,
                                                        ZORBoolean checkOnly) {
  correct = solved = FALSE;
  if (!brep || !access || !key || !expected) return ArgumentError();
  const ZORIMfBRep_var selection(brep);
  if (!selection) return E_FAIL;
  if (!StandsOn(selection, expected)) {
    if (checkOnly) return S_OK;
    // The attribute `key` holds the expected feature, so the BRep is put on this attribute.
    if (Failed(SetBRepSupport(brep, access, key)) || !StandsOn(selection, expected)) return E_FAIL;
  }
  correct = TRUE;
  // Only a BRep on the expected support gets this far, so `solved` stays FALSE for a misplaced one
  // without the host being asked.
  solved = FromHost([&] { return selection->IsSolved({}); });
  return S_OK;
}

HRESULT TrevalonBRepServices::CheckOrRattrapBRepSupports(ZORBaseUnknown* element, ZORISpecAttrAccess* access,
                                                         ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                                         ZORBoolean& correct, ZORBoolean& solved,
                                                         ZORListValZORBaseUnknown_var** wrong,
                                                         ZORListValZORBaseUnknown_var** lost,
                                                         ZORBoolean checkOnly) {
  correct = solved = FALSE;
  if (!element || !access || !key || !expected) return ArgumentError();
  ZORBoolean hasScope = FALSE;
  if (Failed(TrevalonGNServices::HasAScope(expected, hasScope))) return E_FAIL;
  ZORListValZORBaseUnknown_var breps;
  // On a feature without result, no cells are found.
  if (!hasScope || Failed(GetAllAggregatedBReps(element, breps, FALSE))) return S_FALSE;

  bool allCorrect = true, allSolved = true;
  const HRESULT code = ForEach(breps, [&](ZORBaseUnknown& brep) {
    ZORBoolean isCorrect = FALSE, isSolved = FALSE;
    if (Failed(CheckOrRattrapBRepSupport(&brep, access, key, expected, isCorrect, isSolved, checkOnly))) {
      return E_FAIL;
    }
    // A misplaced BRep in a mere check goes into both lists, since its `isSolved` is FALSE too.
    // With three BReps, one misplaced, one well placed but unsolved and one in order, `wrong` gets
    // one entry, `lost` gets two, and both overall answers are FALSE. Either list may be left out
    // by passing null.
    if (!isCorrect && wrong) CallersList(*wrong).Append(&brep);
    if (!isSolved && lost) CallersList(*lost).Append(&brep);
    allCorrect &= isCorrect != FALSE;
    allSolved &= isSolved != FALSE;
    return S_OK;
  });
  // Both answers are still FALSE here, though the lists may already hold BReps that were checked
  // before the failure.
  if (Failed(code)) return code;
  correct = allCorrect;
  solved = allSolved;
  return S_OK;
}

HRESULT TrevalonBRepServices::UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element) {
  if (!brep || !element) return ArgumentError();
  const ZORIMfBRep_var selection(brep);
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return E_FAIL;
  bool all = true;
  for (const ResultToConnect& result : results) {
    // A result without a feature makes the whole call fail in the end, but the other results are
    // still treated.
    if (!result.frtc) {
      all = false;
      continue;
    }
    // The support is dropped only if it is this very result. Links from features below the BRep
    // are removed in either case.
    if (StandsOn(selection, result.frtc)) InHostFrame([&] { return brep->UnsetSupport(); });
    all &= Succeeded(RemoveLinksToResult(selection, *result.frtc, element));
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonBRepServices::AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  FeaturesWithBodies bodies;
  return bodies.Read(element) ? ForEach(bodies.features, AllowReroute) : E_FAIL;
}

HRESULT TrevalonBRepServices::RerouteOnFeatureBrepImpactedByUpgradeSpec(ZORBaseUnknown* old,
                                                                        ZORBaseUnknown* upgraded) {
  if (!old) return ArgumentError();
  FeaturesWithBodies oldBodies, upgradedBodies;
  if (!oldBodies.Read(old) || !upgradedBodies.Read(upgraded) ||
      oldBodies.features.Size() != upgradedBodies.features.Size()) {
    return E_FAIL;
  }
  bool all = true;
  // Features are paired by position, and labels only decide whether a pair is rerouted. With
  // labels A, B on the old side and A, C on the upgraded one, the first pair is rerouted, the
  // second is left alone, and the answer is S_OK.
  for (int i = 1; i <= oldBodies.features.Size(); ++i) {
    // Selections only move to the feature with the same role. Others stay, which is no failure.
    const bool sameRole = oldBodies.labels[i] == upgradedBodies.labels[i];
    // A null feature on either side is a failure even where the labels differ. Later pairs are
    // still handled after a failure.
    all &= oldBodies.features[i] && upgradedBodies.features[i] &&
           (!sameRole || Succeeded(RerouteToUpgraded(oldBodies.features[i], upgradedBodies.features[i])));
  }
  return all ? S_OK : E_FAIL;
}
