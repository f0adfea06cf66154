#include "TrevalonActivityServices.h"

#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "MoveColours.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORFmSwapActivityMngtMode.h"
#include "ZORIActivateInternal.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalActivity.h"
#include "ZORIMechanicalProperties.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

using Activity = TrevalonActivityServices;

// The first bit switches a feature, the second one only tells it of the change. The mode given to
// SwapActivity must hold at least one of them.
constexpr unsigned int OwnSwaps =
    ZORFmSwapActivityMngtMode_MechanicalProperties | ZORFmSwapActivityMngtMode_MechanicalActivity;

HRESULT TellActivityChange(ZORBaseUnknown* feature, bool active) {
  const ZORIMechanicalActivity_var activity(feature);
  if (!activity) return E_FAIL;
  return active ? activity->ReactWhenActivated() : activity->ReactWhenInActivated();
}

// Whether something between `inner` and the specification is switched off. There can be several levels
// between them: an instance of a template also lists the elementary specifications of the specifications
// inside it.
bool IsInsideWhatIsOff(ZORBaseUnknown& inner, ZORBaseUnknown* specification) {
  for (ZORISpecObject_var up = FatherOf(&inner); up && !up->IsEqual(specification); up = FatherOf(up)) {
    if (!Says(&Activity::IsActive, up, ZORMbiActivity_Geometric)) return true;
  }
  return false;
}

// Switches the features on or off, and each of them does the same with those inside it. Features that have
// this state already are left alone: else deeper levels would be visited again and again.
HRESULT SwapActivityOfAll(const Features& inner, bool active, unsigned int mode) {
  return ForEach(inner, [&](ZORBaseUnknown& feature) {
    ZORBoolean isActive = FALSE;
    const HRESULT told = Activity::IsActive(&feature, isActive, ZORMbiActivity_Geometric);
    const bool isSwapped = told == S_OK && (isActive != FALSE) == active;
    return isSwapped ? S_OK : Activity::SwapActivity(&feature, active, mode);
  });
}

HRESULT SwapActivityOfGenerators(ZORBaseUnknown* specification, bool active, unsigned int mode) {
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  if (!withInternal) return S_OK;
  Features generators;
  // The call fails when a result has no generator, which doesn't matter here.
  InHostFrame([&] { return withInternal->GetAllInternalGeneratorFeature(generators, nullptr); });
  return SwapActivityOfAll(generators, active, mode);
}

// Switches the features that `list` gives for the specification, if any. When the specification is switched
// on, those inside something that is off stay off.
HRESULT SwapActivityOfListed(HRESULT (*list)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* specification,
                             bool active, unsigned int mode) {
  OwnedList<Features> inner;
  list(specification, inner.Receive());
  Features toSwap;
  for (const ZORBaseUnknown_var& feature : inner) {
    if (feature && !(active && IsInsideWhatIsOff(*feature, specification))) toSwap.Append(feature);
  }
  return SwapActivityOfAll(toSwap, active, mode);
}

// Chooses anew how the contributions follow the specification: while it is off, its changes needn't rebuild
// them.
HRESULT SwapLinks(ZORBaseUnknown* specification, bool active) {
  return TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(
      specification, nullptr,
      active ? ZORFmOptimizeLinkContributionToFRTCMode_Activate
             : ZORFmOptimizeLinkContributionToFRTCMode_Deactivate);
}

HRESULT SwapActivityInside(ZORBaseUnknown* specification, bool active, unsigned int mode) {
  using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;
  const auto swapListed = [&](auto list) { return SwapActivityOfListed(list, specification, active, mode); };
  // All steps are taken, also when one answers a failure.
  const HRESULT steps[] = {InHostFrame([&] { return SwapLinks(specification, active); }),
                           SwapActivityOfGenerators(specification, active, mode),
                           swapListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs),
                           swapListed(&InternalSpecs::GetListOfInternalFunctionalElements)};
  return std::ranges::all_of(steps, Succeeded) ? S_OK : E_FAIL;
}

// Whether the attribute has a value. If it takes its value from another attribute, the other must have one.
bool HoldsValue(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  ZORISpecAttrKey_var followed;
  ZORISpecObject_var owner;
  access->GetValuatingAttribute(key, followed.Receive(), owner.Receive());
  return owner ? HoldsValue(ZORISpecAttrAccess_var(owner), followed) : access->IsValued(key) != FALSE;
}

}  // namespace

HRESULT TrevalonActivityServices::IsActive(ZORBaseUnknown* feature, ZORBoolean& active,
                                           const ZORMbiActivity& kind) {
  active = TRUE;
  if (!feature) return ArgumentError();
  switch (kind) {
    case ZORMbiActivity_Default: {
      const HRESULT ofLink = IsActive_MML(feature, active);
      // S_FALSE: the feature has no link that could be off.
      return ofLink == S_FALSE ? IsActive_Geom(feature, active) : ofLink;
    }
    case ZORMbiActivity_Geometric:
      return IsActive_Geom(feature, active);
    case ZORMbiActivity_Link:
      return IsActive_MML(feature, active);
  }
  return E_FAIL;
}

HRESULT TrevalonActivityServices::IsActive_Geom(ZORBaseUnknown* feature, ZORBoolean& active) {
  const ZORIMechanicalProperties_var properties(feature);
  if (!properties) return S_FALSE;
  active = !properties->IsInactive();
  return S_OK;
}

HRESULT TrevalonActivityServices::IsActive_MML(ZORBaseUnknown* feature, ZORBoolean& active) {
  constexpr int deactivated = 1;
  const ZORIActivateInternal_var link(feature);
  if (!link) return S_FALSE;
  int status = 0;
  if (Failed(link->ActivateStatus(status))) return E_FAIL;
  active = status != deactivated;
  return S_OK;
}

HRESULT TrevalonActivityServices::SwapActivity(ZORBaseUnknown* feature, const ZORBoolean& active) {
  if (!feature) return ArgumentError();
  if (const ZORIMechanicalProperties_var properties(feature); properties) {
    active ? properties->Activate() : properties->InActivate();
  }
  return S_OK;
}

HRESULT TrevalonActivityServices::SwapActivity(ZORBaseUnknown* feature, ZORBoolean active,
                                               unsigned int mode) {
  if (!feature || !HasAny(mode, OwnSwaps)) return ArgumentError();
  const auto has = [mode](ZORFmSwapActivityMngtMode option) { return HasFlags(mode, option); };
  bool allSucceeded = true;
  const auto noteResult = [&](HRESULT result) { allSucceeded = Succeeded(result) && allSucceeded; };

  if (!has(ZORFmSwapActivityMngtMode_OnlyInternalFuncElem)) {
    if (has(ZORFmSwapActivityMngtMode_MechanicalProperties)) noteResult(SwapActivity(feature, active));
    if (has(ZORFmSwapActivityMngtMode_MechanicalActivity)) noteResult(TellActivityChange(feature, active));
  }
  if (ZORIFunctionalSpecification_var(feature)) {
    // OnlyInternalFuncElem leaves out the specification itself, but not the features inside: so the flag
    // isn't passed on to them.
    noteResult(SwapActivityInside(feature, active, mode & ~ZORFmSwapActivityMngtMode_OnlyInternalFuncElem));
    if (has(ZORFmSwapActivityMngtMode_StatusLocalyModifiedMayChange)) {
      noteResult(TrevalonBasicServices::StatusLocalyModifiedMayChange(feature));
    }
    if (has(ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor)) noteResult(MoveColours(feature, active));
  }
  return allSucceeded ? S_OK : E_FAIL;
}

int TrevalonActivityServices::GetFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  // The host wants 1 for an inactive feature. When the attribute has no value, the feature is active.
  return access && key && !access->GetBoolean(key) && HoldsValue(access, key);
}

void TrevalonActivityServices::SwapFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                  const ZORBoolean& active) {
  if (!access || !key || !access->HasAttribute(key)) return;
  TellActivityChange(access, active);
  access->SetBoolean(key, active);
}
