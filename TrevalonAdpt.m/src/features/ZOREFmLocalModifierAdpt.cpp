// Modifiers form chains with the features that they modify. Upwards, a chain leads from a feature to its only
// modifier; downwards, from a modifier to the only feature that it modifies. So a chain ends upwards at a
// feature with several modifiers, and downwards at a modifier of several features.
#include "ZOREFmLocalModifierAdpt.h"

#include <algorithm>

#include "ArgumentError.h"
#include "Attribute.h"
#include "CallersList.h"
#include "CheckModifiable.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "IsAtWork.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORIBuild.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMbiActivity.h"
#include "ZORMbiBuildBehavior.h"

namespace {

using Self = ZOREFmLocalModifierAdpt;
using Modified = ZORIFmLocalModifierMngt;

// --- The chain as a document holds it: it may be damaged, and lead in a circle ---

ZORIFmLocalModifierMngt_var PreviousFeature(ZORBaseUnknown* modifier) {
  OwnedList<Features> modified;
  ReadModified(modifier, modified);
  return modified.Size() == 1 ? ZORIFmLocalModifierMngt_var(modified[1]) : nullptr;
}

ZORIFmLocalModifier_var NextModifier(ZORBaseUnknown* feature) {
  const ZORIFmLocalModifierMngt_var management(feature);
  OwnedList<Features> modifiers;
  if (management) management->GetLocalModifiers(modifiers.Receive());
  return modifiers.Size() == 1 ? ZORIFmLocalModifier_var(modifiers[1]) : nullptr;
}

// Goes through the chain by `step`, up to its last feature. Null when there is no step to take.
template <class Interface>
ZORHandle<Interface> LastOf(ZORBaseUnknown* start, ZORHandle<Interface> (*step)(ZORBaseUnknown*)) {
  FeatureSet met;
  met.Add(start);
  ZORHandle<Interface> last;
  for (ZORHandle<Interface> next = step(start); next && met.Add(next); next = step(last)) last = next;
  return last;
}

// Appends the features that a modifier modifies, then those that these modify in turn. A feature that is no
// modifier adds nothing.
HRESULT AppendAllModified(ZORBaseUnknown* feature, FeatureSet& met, Features& allModified) {
  OwnedList<Features> modified;
  ReadModified(feature, modified);
  Features fresh;
  for (const ZORBaseUnknown_var& each : modified) {
    if (met.Add(each)) fresh.Append(each);
  }
  allModified.Append(fresh);
  return ForEach(fresh, [&](ZORBaseUnknown& each) { return AppendAllModified(&each, met, allModified); });
}

// --- The links of a modifier ---

Attribute ModifiedFeaturesAttribute(ZORBaseUnknown* feature) {
  const ZORIFmLocalModifier_var modifier(feature);
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  if (modifier && access) modifier->GetModifiedFeaturesAttrKey(access, &key.Receive());
  return {access, key};
}

// Finds the attribute that lists the elementary specifications that the modifier modifies. E_NOTIMPL when the
// modifier keeps no such list.
HRESULT FindModifiedEFS(ZORBaseUnknown* feature, Attribute& list) {
  const ZORIFmLocalModifier_var modifier(feature);
  const auto* const adapter = dynamic_cast<const Self*>(modifier.Get());
  if (!adapter) return E_NOTIMPL;
  list.access = feature;
  const HRESULT code = adapter->GetModifiedEFSListAttrKey(list.access, &list.key.Receive());
  return code == E_NOTIMPL || list ? code : E_FAIL;
}

// Tells a feature that it has got or lost a modifier. If the feature's own reaction fails, the feature is
// just marked for the next update.
void TellModifiersChanged(ZORBaseUnknown* feature) {
  const ZORIFmLocalModifierMngt_var modified(feature);
  if (modified && Failed(InHostFrame([&] { return modified->StatusLocallyModifiedMayChange(); })))
    TrevalonBasicServices::SwapNotUpToDate(feature);
}

// Decides anew whether the feature's contributions follow changes of the feature. They do while the feature
// is neither off nor hidden. The contributions of a modifier follow it even while it is off, as it may then
// give back the shapes of the features that it modifies.
void DecideWhetherContributionsFollow(ZORBaseUnknown* feature) {
  InHostFrame([&] {
    const unsigned int mode = !Says(&TrevalonActivityServices::IsActive, feature, ZORMbiActivity_Geometric)
                                  ? ZORFmOptimizeLinkContributionToFRTCMode_Deactivate
                              : Says(&TrevalonBasicServices::IsGhost, feature)
                                  ? ZORFmOptimizeLinkContributionToFRTCMode_Ghost
                                  : ZORFmOptimizeLinkContributionToFRTCMode_Activate;
    return TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(feature, nullptr, mode);
  });
}

// What an internal generator of a modifier works on.
struct GeneratorInput {
  Attribute context;  // an attribute of the generator, which takes its value from `shape`
  Attribute shape;    // an attribute of the modified feature, which holds its result
};

// Finds the shapes that the modifier's generators work on. A generator that makes the modifier's result for
// an operand works on the result that `feature` has for the same operand. If `feature` has none, the
// generator is left out. E_FAIL when the modifier has no generators though its type has them.
HRESULT ReadGeneratorInputs(ZORBaseUnknown* modifier, ZORBaseUnknown* feature,
                            std::vector<GeneratorInput>& inputs) {
  const ZORIFmFuncSpecWithInternal_var owner(modifier);
  if (!owner) return S_OK;
  Features generators;
  OwnedList<Features> results;
  // This call fails when one result has no generator, but still lists the generators of the other results.
  owner->GetAllInternalGeneratorFeature(generators, &results.Receive());
  if (!generators.Size() || results.Size() != generators.Size()) return E_FAIL;
  for (int i = 1; i <= generators.Size(); ++i) {
    const ZORISpecObject_var generator(generators[i]);
    GeneratorInput input;
    auto& [context, shape] = input;
    if (!generator || !results[i]) return E_FAIL;
    owner->GetInternalGeneratorFeatureINContextAttribute(generator, &context.access.Receive(),
                                                         &context.key.Receive());
    if (!context) return E_FAIL;
    TrevalonFunctionalSpecificationServices::GetOutShapeAttribute(
        feature, results[i], &shape.access.Receive(), &shape.key.Receive());
    if (shape) inputs.push_back(input);
  }
  return S_OK;
}

// Whether the modifier is also built while it is off. It then reads the features that it modifies, not only
// those that its generators follow, and gives back their shapes.
bool ReadsWhatItModifies(ZORBaseUnknown* modifier) {
  const ZORIBuild_var build(modifier);
  return build && HasFlags(build->BuildBehavior(), ZORMbiBuildBehavior_DelegateInactiveBuild);
}

// Whether the modifier modifies the feature, directly or through other modifiers. If those others are taken
// out of the chain, the modifier takes the feature over from them.
bool StandsOnFeature(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  Features modified;
  FeatureSet met;
  AppendAllModified(modifier, met, modified);
  return met.Has(feature);
}

// Whether the modifier's generators let it modify the feature: one of them finds a result to work on there,
// or the modifier's type has no generators. A modifier that is built even while it is off can also modify
// directly what it already modifies through other modifiers.
bool CanGeneratorsFollow(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  if (!ZORIFmFuncSpecWithInternal_var(modifier)) return true;
  std::vector<GeneratorInput> inputs;
  if (Failed(ReadGeneratorInputs(modifier, feature, inputs))) return false;
  return !inputs.empty() || (ReadsWhatItModifies(modifier) && StandsOnFeature(modifier, feature));
}

// Checks a link before it is made. Refuses one that would close a circle of modifiers or of imports, one that
// the feature doesn't want, and one that the modifier's generators can't follow. S_FALSE when the link
// exists.
HRESULT CheckLink(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  Features modifiedByFeature;
  FeatureSet met;
  AppendAllModified(feature, met, modifiedByFeature);
  if (feature->IsEqual(modifier) || met.Has(modifier)) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0081_LoopDetectedInModifierChain, modifier,
                          feature, "");
  }
  const Attribute links = ModifiedFeaturesAttribute(modifier);
  Attribute elementary;
  const HRESULT found = FindModifiedEFS(modifier, elementary);
  if (!links || (Failed(found) && found != E_NOTIMPL)) return E_FAIL;
  if (links.access->LocateSpecObject(links.key, ZORISpecObject_var(feature))) return S_FALSE;
  ZORBoolean noCycle = FALSE;
  if (TrevalonMMLServices::HasNoMMLCycle(modifier, feature, 0, noCycle) == S_OK && !noCycle) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0015_DetectMMCycleLink, feature, modifier, "");
  }
  bool allowed = false;
  const HRESULT checked = CheckModifiable(feature, modifier, allowed);
  if (Failed(checked) || CanGeneratorsFollow(modifier, feature)) return checked;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0060_NotModifiableByModifier, feature, modifier,
                        " no generator for its shape ");
}

// Makes the modifier's generators work on the shapes of the feature.
HRESULT LinkGenerators(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  std::vector<GeneratorInput> inputs;
  if (Failed(ReadGeneratorInputs(modifier, feature, inputs))) return E_FAIL;
  bool allLinked = true;
  for (const auto& [context, shape] : inputs) {
    allLinked &= Succeeded(
        context.access->SetValuatingAttribute(context.key, ZORISpecObject_var(shape.access), shape.key));
  }
  return allLinked ? S_OK : E_FAIL;
}

// Makes the modifier's generators release the feature, so that the feature may modify the modifier later.
// S_FALSE when no generator followed the feature.
HRESULT UnlinkGenerators(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  std::vector<GeneratorInput> inputs;
  if (Failed(ReadGeneratorInputs(modifier, feature, inputs))) return E_FAIL;
  HRESULT unlinked = S_FALSE;
  for (const auto& [context, shape] : inputs) {
    if (context.GetFeature() == shape.GetFeature()) unlinked = context.access->UnsetValue(context.key);
  }
  return unlinked;
}

template <class Visit>
HRESULT ForEachElementarySpecification(ZORBaseUnknown* feature, Visit&& visit) {
  const ZORIFunctionalSpecification_var specification(feature);
  if (!specification) return E_FAIL;
  OwnedList<Features> elementary;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  return ForEach(*elementary, visit);
}

// Adds those elementary specifications of the feature to the modifier's list that accept the modifier.
HRESULT LinkElementarySpecifications(ZORBaseUnknown* modifier, ZORBaseUnknown* feature,
                                     const Attribute& list) {
  return ForEachElementarySpecification(feature, [&](ZORBaseUnknown& elementary) {
    const ZORIElementaryFunctionalSpecification_var efs(&elementary);
    const ZORISpecObject_var asFeature(&elementary);
    if (!efs || !asFeature) return E_FAIL;
    ZORBoolean modifiable = FALSE;
    if (Succeeded(efs->IsModifiable(ZORIFmLocalModifier_var(modifier), modifiable)) && modifiable &&
        !list.access->LocateSpecObject(list.key, asFeature)) {
      list.access->SetSpecObject(list.key, asFeature);
    }
    return S_OK;
  });
}

// Takes the elementary specifications of the feature out of the list. When `feature` is null, empties the
// list.
HRESULT UnlinkElementarySpecifications(ZORBaseUnknown* feature, const Attribute& list) {
  if (!feature) {
    list.access->UnsetValue(list.key);
    return S_OK;
  }
  return ForEachElementarySpecification(feature, [&](ZORBaseUnknown& elementary) {
    const ZORISpecObject_var efs(&elementary);
    if (efs) list.access->RemoveSpecObject(list.key, efs);
    return efs ? S_OK : E_FAIL;
  });
}

// Makes the modifier modify the feature, without checking whether it can. S_FALSE when it does so already.
HRESULT LinkFeature(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const Attribute links = ModifiedFeaturesAttribute(modifier);
  const ZORISpecObject_var target(feature);
  HRESULT result = S_FALSE;
  if (!links.access->LocateSpecObject(links.key, target)) {
    result = links.access->SetSpecObject(links.key, target);
    if (Failed(result)) return result;
    TellModifiersChanged(feature);
    DecideWhetherContributionsFollow(modifier);
    // Some contributions may follow the modifier only since the line above. This marks them for the update,
    // too.
    TrevalonBasicServices::SwapNotUpToDate(modifier);
    if (Failed(InApplicationFrame([&] { return LinkGenerators(modifier, feature); }))) return E_FAIL;
  }

  Attribute elementary;
  const HRESULT found = FindModifiedEFS(modifier, elementary);
  if (found == E_NOTIMPL) return result;
  return Failed(found) || Failed(LinkElementarySpecifications(modifier, feature, elementary)) ? E_FAIL
                                                                                              : result;
}

// Releases the feature from the modifier or, when `feature` is null, all that the modifier modifies. This is
// done even when an application fails meanwhile.
void UnlinkFeature(ZORBaseUnknown* modifier, ZORBaseUnknown* feature, const Attribute& links) {
  OwnedList<Features> released;
  if (feature && !links.access->LocateSpecObject(links.key, ZORISpecObject_var(feature))) return;
  if (feature) {
    CallersList(released.Receive()).Append(feature);
    links.access->RemoveSpecObject(links.key, ZORISpecObject_var(feature));
  } else {
    ReadModified(modifier, released);
    links.access->UnsetValue(links.key);
  }
  bool isFollowed = false;
  for (const ZORBaseUnknown_var& releasedFeature : released) {
    isFollowed |= InHostFrame([&] { return UnlinkGenerators(modifier, releasedFeature); }) != S_FALSE;
    TellModifiersChanged(releasedFeature);
    DecideWhetherContributionsFollow(releasedFeature);
  }
  // Each generator now follows one of the features that are left: the last one that has a shape for it.
  OwnedList<Features> remaining;
  if (isFollowed) ReadModified(modifier, remaining);
  for (const ZORBaseUnknown_var& remainingFeature : remaining)
    InHostFrame([&] { return LinkGenerators(modifier, remainingFeature); });
  DecideWhetherContributionsFollow(modifier);
}

// Checks whether the modifier can modify `feature` besides those in `modified`. Its generators may follow
// `feature` instead, so that the shapes of the others could be lost. These shapes are safe if `feature`
// itself modifies all the others. They are also safe if the modifier is built even while it is off, and one
// of these is true:
// - The modifier makes its shape of what it modifies.
// - It already modifies `feature` through other modifiers.
// - All in `modified` are off or hidden.
HRESULT CheckLinkBeside(const Features& modified, ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const HRESULT checked = CheckLink(modifier, feature);
  if (checked != S_OK || !ZORIFmFuncSpecWithInternal_var(modifier)) return checked;
  Features below;
  FeatureSet followed;
  followed.Add(feature);
  AppendAllModified(feature, followed, below);
  if (std::ranges::all_of(modified, [&](const auto& each) { return followed.Has(each); })) return S_OK;
  // IsMadeOfWhatItModifies may miss features that are off or hidden, so these are looked at by themselves.
  if (ReadsWhatItModifies(modifier) &&
      (IsMadeOfWhatItModifies(modifier) || StandsOnFeature(modifier, feature) ||
       std::ranges::none_of(modified, IsAtWork))) {
    return S_OK;
  }
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0060_NotModifiableByModifier, feature, modifier,
                        " its generators follow another feature ");
}

HRESULT CheckAndLink(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  OwnedList<Features> modified;
  // Only a modifier with generators is limited by what else it modifies.
  if (ZORIFmFuncSpecWithInternal_var(modifier)) ReadModified(modifier, modified);
  const HRESULT checked = CheckLinkBeside(*modified, modifier, feature);
  return Failed(checked) ? checked : LinkFeature(modifier, feature);
}

HRESULT LinkFeatures(ZORBaseUnknown* modifier, const Features& features) {
  return ForEach(features, [&](ZORBaseUnknown& each) { return LinkFeature(modifier, &each); });
}

HRESULT CheckAllLinks(ZORBaseUnknown* modifier, const Features& features) {
  return ForEach(features, [&](ZORBaseUnknown& each) { return CheckLinkBeside(features, modifier, &each); });
}

}  // namespace

// --- What the modifier modifies ---

HRESULT ZOREFmLocalModifierAdpt::GetModifiedFeaturesAttrKey(ZORISpecAttrAccess* access,
                                                            ZORISpecAttrKey** key) const {
  if (!access || !key) return ArgumentError();
  *key = KeyNamed(access, "GoxFeatureTarget").Detach();
  return S_OK;
}

HRESULT ZOREFmLocalModifierAdpt::GetModifiedFeaturesAttrKey(ZORISpecAttrKey** key) const {
  if (!key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(GetImpl());
  return access ? GetModifiedFeaturesAttrKey(access, key) : E_FAIL;
}

HRESULT ZOREFmLocalModifierAdpt::GetModifiedEFSListAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey** key) const {
  if (key) *key = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFmLocalModifierAdpt::IsModifiedFeaturesAttribute(const ZORUnicodeString& name,
                                                             ZORBoolean& is) const {
  is = FALSE;
  if (name.IsEmpty()) return ArgumentError();
  const Attribute links = ModifiedFeaturesAttribute(GetImpl());
  if (!links) return E_FAIL;
  is = links.key->GetName() == name ? TRUE : FALSE;
  return S_OK;
}

HRESULT ZOREFmLocalModifierAdpt::GetModifiedFeatures(Features*& list) {
  const Attribute links = ModifiedFeaturesAttribute(this);
  if (!links) return E_FAIL;
  return links.IsValued() ? links.access->GetListSpecObject(links.key, nullptr, list) : S_OK;
}

HRESULT ZOREFmLocalModifierAdpt::GetAllModifiedFeatures(Features*& list) const {
  Features modified;
  FeatureSet met;
  const HRESULT code = AppendAllModified(GetImpl(), met, modified);
  if (modified.Size()) CallersList(list).Append(modified);
  return list && list->Size() ? code : E_FAIL;
}

HRESULT ZOREFmLocalModifierAdpt::IsALocallModifier(ZORBoolean& is, Modified* feature,
                                                   ZORBoolean recursive) const {
  OwnedList<Features> modified;
  if (recursive && feature) {
    GetAllModifiedFeatures(modified.Receive());
  } else {
    ReadModified(GetImpl(), modified);
  }
  is = feature ? (*modified).Locate(feature) != 0 : modified.Size() != 0;
  return S_OK;
}

// Releases the feature, or all features when it is null.
HRESULT ZOREFmLocalModifierAdpt::UnsetModifiedFeature(Modified* feature) {
  const Attribute links = ModifiedFeaturesAttribute(this);
  if (!links.access) return E_FAIL;
  if (links) UnlinkFeature(this, feature, links);
  const HRESULT result = links ? S_OK : E_FAIL;

  Attribute elementary;
  const HRESULT found = FindModifiedEFS(this, elementary);
  if (found == E_NOTIMPL) return result;
  return Failed(found) || Failed(UnlinkElementarySpecifications(feature, elementary)) ? E_FAIL : result;
}

// --- The neighbours of the modifier in its chain ---

namespace {

// Hands out a neighbour; E_FAIL when there is none.
template <class Interface>
HRESULT HandOutNeighbour(ZORHandle<Interface> neighbour, Interface** result) {
  return HandOut(neighbour, result) == S_OK ? S_OK : E_FAIL;
}

}  // namespace

HRESULT ZOREFmLocalModifierAdpt::GetNextLocalModifier(ZORIFmLocalModifier** next) const {
  if (!next) return ArgumentError();
  return HandOutNeighbour(NextModifier(GetImpl()), next);
}

HRESULT ZOREFmLocalModifierAdpt::GetPreviousLocalModifier(ZORIFmLocalModifier** previous) const {
  if (!previous) return ArgumentError();
  return HandOutNeighbour(ZORIFmLocalModifier_var(PreviousFeature(GetImpl())), previous);
}

HRESULT ZOREFmLocalModifierAdpt::GetFinalLocalModifier(ZORIFmLocalModifier** final) const {
  if (!final) return ArgumentError();
  return HandOutNeighbour(LastOf(GetImpl(), &NextModifier), final);
}

HRESULT ZOREFmLocalModifierAdpt::GetRootModifiedFeature(Modified** root) const {
  if (!root) return ArgumentError();
  return HandOutNeighbour(LastOf(GetImpl(), &PreviousFeature), root);
}

// --- Changes of the chain ---

// Makes this modifier modify the feature. `result` gets the last modifier of the chain, which may be this
// one.
HRESULT ZOREFmLocalModifierAdpt::AppendInLocalModifierChain(Modified* feature, Modified** result) {
  if (!feature || !result) return ArgumentError();
  *result = nullptr;
  const HRESULT linked = CheckAndLink(this, feature);
  if (Failed(linked)) return linked;
  const ZORIFmLocalModifier_var final = LastOf(this, &NextModifier);
  return HandOutNeighbour(
      ZORIFmLocalModifierMngt_var(final ? ZORBaseUnknown_var(final) : ZORBaseUnknown_var(this)), result);
}

// Inserts this modifier into the chain, right before or after `feature`. The modifier that then follows this
// one in the chain hands over all that it has modified, and modifies only this modifier from now on.
HRESULT ZOREFmLocalModifierAdpt::InsertInLocalModifierChain(Modified* feature,
                                                            ZORMbiPositionForInsertion position,
                                                            Modified** result) {
  if (!feature || !result) return ArgumentError();
  *result = nullptr;
  // Finds the modifier that will modify this one: `feature` itself when this one is inserted before it, or
  // the modifier that follows `feature` when this one is inserted after it.
  ZORIFmLocalModifier_var shifted;
  if (position == ZORMbiPositionForInsertion_Before) shifted = feature;
  if (position == ZORMbiPositionForInsertion_After || position == ZORMbiPositionForInsertion_Default) {
    shifted = NextModifier(feature);
  }
  OwnedList<Features> modified;
  // Without a modifier to shift, this one just modifies the feature.
  if (Failed(ReadModified(shifted, modified))) return CheckAndLink(this, feature);
  if (!modified.Get() || Failed(CheckAllLinks(this, *modified))) return E_FAIL;
  const HRESULT checked = CheckLink(shifted, this);
  if (Failed(checked)) return checked;

  shifted->UnsetModifiedFeature(nullptr);
  return Failed(LinkFeatures(this, *modified)) ? E_FAIL : LinkFeature(shifted, this);
}

// Takes this modifier out of the chain: the next modifier takes over what this one modifies. Nothing changes
// unless exactly one modifier comes next.
HRESULT ZOREFmLocalModifierAdpt::RemoveInLocalModifierChain(Modified** result) {
  if (!result) return ArgumentError();
  *result = nullptr;
  OwnedList<Features> modified;
  if (Failed(ReadModified(this, modified)) || !modified.Get()) return S_FALSE;
  const ZORIFmLocalModifier_var next = NextModifier(this);
  if (!next) return S_OK;
  if (Failed(CheckAllLinks(next, *modified))) return E_FAIL;

  if (Failed(UnsetModifiedFeature(nullptr))) return E_FAIL;
  next->UnsetModifiedFeature(ZORIFmLocalModifierMngt_var(this));
  return LinkFeatures(next, *modified);
}
