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

constexpr unsigned int OwnSwaps =
    ZORFmSwapActivityMngtMode_MechanicalProperties | ZORFmSwapActivityMngtMode_MechanicalActivity;

HRESULT React(ZORBaseUnknown* feature, bool active) {
  const ZORIMechanicalActivity_var activity(feature);
  if (!activity) return E_FAIL;
  return active ? activity->ReactWhenActivated() : activity->ReactWhenInActivated();
}

// Whether something between the two is off: an instance of a template also lists the elementary
// specifications of the dress-ups inside it.
bool IsInsideWhatIsOff(ZORBaseUnknown& inner, ZORBaseUnknown* specification) {
  for (ZORISpecObject_var up = FatherOf(&inner); up && !up->IsEqual(specification); up = FatherOf(up)) {
    if (!Says(&Activity::IsActive, up, ZORMbiActivity_Geometric)) return true;
  }
  return false;
}

// Each inner feature swaps those inside itself, so the ones that follow already are left alone: else every
// level would be walked several times more often than the one above.
HRESULT SwapEach(const Features& inner, bool active, unsigned int mode) {
  return ForEach(inner, [&](ZORBaseUnknown& feature) {
    ZORBoolean isActive = FALSE;
    const HRESULT told = Activity::IsActive(&feature, isActive, ZORMbiActivity_Geometric);
    const bool follows = told == S_OK && (isActive != FALSE) == active;
    return follows ? S_OK : Activity::SwapActivity(&feature, active, mode);
  });
}

HRESULT SwapGenerators(ZORBaseUnknown* specification, bool active, unsigned int mode) {
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  if (!withInternal) return S_OK;
  Features generators;
  // The call fails when a result has no generator, which doesn't matter here.
  InHostFrame([&] { return withInternal->GetAllInternalGeneratorFeature(generators, nullptr); });
  return SwapEach(generators, active, mode);
}

// A specification without such a list has nothing to swap.
HRESULT SwapListed(HRESULT (*list)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* specification, bool active,
                   unsigned int mode) {
  OwnedList<Features> inner;
  list(specification, inner.Receive());
  Features following;
  for (const ZORBaseUnknown_var& each : inner) {
    if (each && !(active && IsInsideWhatIsOff(*each, specification))) following.Append(each);
  }
  return SwapEach(following, active, mode);
}

// Contributions of an inactive specification don't follow it, so that its changes rebuild nothing. Activated,
// it must be followed again: what changed meanwhile is built then.
HRESULT SwapLinks(ZORBaseUnknown* specification, bool active) {
  return TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(
      specification, nullptr,
      active ? ZORFmOptimizeLinkContributionToFRTCMode_Activate
             : ZORFmOptimizeLinkContributionToFRTCMode_Deactivate);
}

HRESULT SwapInside(ZORBaseUnknown* specification, bool active, unsigned int mode) {
  using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;
  const auto swapListed = [&](auto list) { return SwapListed(list, specification, active, mode); };
  const HRESULT steps[] = {InHostFrame([&] { return SwapLinks(specification, active); }),
                           SwapGenerators(specification, active, mode),
                           swapListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs),
                           swapListed(&InternalSpecs::GetListOfInternalFunctionalElements)};
  return std::ranges::all_of(steps, Succeeded) ? S_OK : E_FAIL;
}

// Whether the attribute has a value. When it follows a parameter, that must have one.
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
  bool all = true;
  const auto take = [&](HRESULT step) { all = Succeeded(step) && all; };

  if (!has(ZORFmSwapActivityMngtMode_OnlyInternalFuncElem)) {
    if (has(ZORFmSwapActivityMngtMode_MechanicalProperties)) take(SwapActivity(feature, active));
    if (has(ZORFmSwapActivityMngtMode_MechanicalActivity)) take(React(feature, active));
  }
  if (ZORIFunctionalSpecification_var(feature)) {
    take(SwapInside(feature, active, mode & ~ZORFmSwapActivityMngtMode_OnlyInternalFuncElem));
    if (has(ZORFmSwapActivityMngtMode_StatusLocalyModifiedMayChange)) {
      take(TrevalonBasicServices::StatusLocalyModifiedMayChange(feature));
    }
    if (has(ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor)) take(MoveColours(feature, active));
  }
  return all ? S_OK : E_FAIL;
}

int TrevalonActivityServices::GetFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  return access && key && !access->GetBoolean(key) && HoldsValue(access, key);
}

void TrevalonActivityServices::SwapFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                  const ZORBoolean& active) {
  if (!access || !key || !access->HasAttribute(key)) return;
  React(access, active);
  access->SetBoolean(key, active);
}
