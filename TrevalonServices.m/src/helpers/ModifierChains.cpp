#include "ModifierChains.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "BodyOf.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "IsAtWork.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "KeptLastError.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "ZORClipboard.h"
#include "ZOREBuildFuncSpecAdpt.h"
#include "ZOREFmLocalModifierAdpt.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"
#include "ZORIUdfFeature.h"

namespace {

// Handles the element, then the specifications in it if it is a set or an instance of a template.
template <class Handle>
void ForEachIn(ZORBaseUnknown* element, const Handle& handle) {
  OwnedList<Features> inside;
  if (ZORIFunctionalSet_var(element)) ListSpecificationsIn(element, inside);
  if (ZORIUdfFeature_var(element)) ListSpecificationsInInstance(element, inside);
  handle(element);
  for (const ZORBaseUnknown_var& specification : inside) ForEachIn(specification, handle);
}

Features ModifiedBy(ZORBaseUnknown* element) {
  OwnedList<Features> modified;
  ReadModified(element, modified);
  return *modified;
}

using Listing = HRESULT (ZORIFmLocalModifierMngt::*)(Features*&);

Features ListModifiers(ZORBaseUnknown* element, Listing listing) {
  OwnedList<Features> modifiers;
  const ZORIFmLocalModifierMngt_var modified(element);
  if (modified) InHostFrame([&] { return ((*modified).*listing)(modifiers.Receive()); });
  return *modifiers;
}

bool Modifies(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  return ModifiedBy(modifier).Locate(feature) != 0;
}

// All modifiers that say they modify the feature, also those in templates and in the clipboard.
Features ListModifiersEverywhere(ZORBaseUnknown* feature) {
  const ZORISpecObject_var pointed(feature);
  PointingLinks links;
  if (pointed) links.Read(*pointed);
  Features modifiers = ZORListReferringInClipboard(feature);
  for (const PointingLink& link : links) modifiers.Append(link.access);
  modifiers.RemoveDuplicates();
  KeepWhere(modifiers, [&](const ZORBaseUnknown_var& each) { return Modifies(each, feature); });
  return modifiers;
}

HRESULT AppendToChains(const ZORIFmLocalModifier_var& modifier, const Features& features) {
  return ForEach(features, [&](ZORBaseUnknown& feature) {
    ZORIFmLocalModifierMngt_var last;
    return InApplicationFrame([&] {
      return modifier->AppendInLocalModifierChain(ZORIFmLocalModifierMngt_var(&feature), &last.Receive());
    });
  });
}

// Lets the modifier stand on all of the features, or on none.
HRESULT StandOn(const ZORIFmLocalModifier_var& modifier, const Features& features) {
  const HRESULT stands = AppendToChains(modifier, features);
  if (Failed(stands)) {
    for (const ZORIFmLocalModifierMngt_var feature : features) modifier->UnsetModifiedFeature(feature);
  }
  return stands;
}

// Lists the modifiers that stand right on the specification, or on what holds it: on an instance of a
// template, or on a specification that holds the whole functional body.
Features ListNextModifiers(ZORBaseUnknown* specification) {
  Features next;
  for (ZORISpecObject_var holder(specification); holder; holder = FatherOf(holder)) {
    next.Append(ListModifiers(holder, &ZORIFmLocalModifierMngt::GetLocalModifiers));
  }
  return next;
}

// Lists the modifiers at the top: those on which none of the other listed ones stands.
Features LastOf(const Features& modifiers) {
  Features last = modifiers;
  KeepWhere(last, [&](const ZORBaseUnknown_var& each) {
    return std::ranges::none_of(ListNextModifiers(each),
                                [&](const auto& next) { return modifiers.Locate(next); });
  });
  return last;
}

// When a modifier is cut, the modifiers above it take its place. If some of them stay, its copy in the
// clipboard goes to the end of their chain: else it would be pasted beside them, on what they modify now.
void StandAboveWhenPasted(ZORBaseUnknown* leaving, const Features& modified) {
  const ZORIFmLocalModifier_var copied(ZORFindInClipboard(leaving));
  if (!copied) return;
  const Features above = ListModifiers(leaving, &ZORIFmLocalModifierMngt::GetAllLocalModifiers);
  const auto staying =
      std::ranges::find_if(above, [](ZORBaseUnknown* each) { return !ZORFindInClipboard(each); });
  if (staying == above.end()) return;
  for (const ZORIFmLocalModifierMngt_var feature : modified) {
    if (!Modifies(copied, feature)) continue;
    if (Succeeded(JoinModifierChain(copied, *staying))) copied->UnsetModifiedFeature(feature);
  }
}

// Lists all modifiers in the element, which may be a modifier itself, and all modifiers that stand on the
// element or on something in it.
Features ListModifiersInAndOn(ZORBaseUnknown* element) {
  Features modifiers = ListModifiersOfAllIn(element);
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    if (ZORIFmLocalModifier_var(each)) modifiers.Append(each);
  });
  modifiers.RemoveDuplicates();
  return modifiers;
}

// Adds the modifiers that stand on the listed ones, up to the end of each chain.
void AppendUpper(Features& modifiers) {
  FeatureSet met(&modifiers);
  for (int i = 1; i <= modifiers.Size(); ++i) {
    for (const ZORBaseUnknown_var& next : ListNextModifiers(modifiers[i])) {
      if (met.Add(next)) modifiers.Append(next);
    }
  }
}

// Lists what the modifier stands on. Features for which the condition holds are looked through: what they
// stand on is listed, too.
template <class Condition>
Features ListBelow(ZORBaseUnknown* modifier, const Condition& isLookedThrough) {
  Features below;
  FeatureSet met;
  const auto addModified = [&](ZORBaseUnknown* by) {
    for (const ZORBaseUnknown_var& feature : ModifiedBy(by)) {
      ForEachIn(feature, [&](ZORBaseUnknown* each) {
        if (met.Add(each)) below.Append(each);
      });
    }
  };
  addModified(modifier);
  for (int i = 1; i <= below.Size(); ++i) {
    if (isLookedThrough(below[i])) addModified(below[i]);
  }
  return below;
}

// Whether the feature and what lies in it modify nothing, and no modifier stands on them, or on what holds
// the feature. A modifier that comes to stand on the feature is then alone there.
bool IsFreePlace(ZORBaseUnknown* feature) {
  return !ListNextModifiers(feature).Size() && !ListModifiersOfAllIn(feature).Size() &&
         !ListAllModified(feature).Size();
}

// Whether nothing below the modifier has several modifiers beside each other. That is so for most modifiers,
// and spares them the search in GoToEndOfChain.
bool IsAloneInItsPlace(ZORBaseUnknown* modifier) {
  const Features below = ListBelow(modifier, [](ZORBaseUnknown*) { return true; });
  return std::ranges::all_of(below, [](ZORBaseUnknown* each) { return ListNextModifiers(each).Size() < 2; });
}

// Whether the element may bring modifiers beside each other. A block with a single modifier doesn't, which
// spares the search through all that this modifier modifies.
bool MayBringModifiersTogether(ZORBaseUnknown* element) {
  return ZORIFmLocalModifier_var(element) || ZORIFunctionalSet_var(element) || ZORIUdfFeature_var(element) ||
         ListNextModifiers(element).Size() > 1;
}

bool TakesSomethingAway(ZORBaseUnknown* modifier) {
  return IsAtWork(modifier) && IsMadeOfWhatItModifies(modifier);
}

// Takes the modifier off the features for which the condition holds.
template <class Condition>
void LeaveFeaturesWhere(ZORBaseUnknown* modifier, const Condition& condition) {
  for (const ZORIFmLocalModifierMngt_var feature : ModifiedBy(modifier)) {
    if (condition(feature)) ZORIFmLocalModifier_var(modifier)->UnsetModifiedFeature(feature);
  }
}

// If `modifier` changes the shapes below it, and another modifier on the same features does so, too, puts
// `modifier` on top of all others on these features. While it is off, it only moves with `isNew`.
//
// The modifiers that stand on `modifier` stay there, but leave features further down, where they would fill
// what `modifier` takes away.
void GoToEndOfChain(ZORBaseUnknown* modifier, bool isNew = false) {
  const bool isAtWork = IsAtWork(modifier);
  if ((!isAtWork && !isNew) || IsAloneInItsPlace(modifier) || !IsMadeOfWhatItModifies(modifier)) return;
  const Features above = ListAllModifiersOf(modifier);
  // While a modifier above replaces the shapes below it, the result of `modifier` isn't seen. So `modifier`
  // stays where it is.
  if (!std::ranges::all_of(above, IsMadeOfWhatItModifies)) return;
  const Features changed = ListBelow(modifier, IsMadeOfWhatItModifies);
  if (changed.Locate(modifier)) return;  // the modifiers form a circle, which the update tells

  const auto isBeside = [&](const ZORBaseUnknown_var& other) {
    return !(other == modifier) && !above.Locate(other) && !changed.Locate(other);
  };
  Features beside;
  for (const ZORBaseUnknown_var& feature : changed) beside.Append(ListNextModifiers(feature));
  KeepWhere(beside, isBeside);
  // Modifiers that replace the shapes don't bring back what `modifier` takes away.
  if (std::ranges::none_of(beside, IsMadeOfWhatItModifies)) beside.RemoveAll();
  beside.RemoveDuplicates();
  AppendUpper(beside);
  KeepWhere(beside, isBeside);
  // While the modifier is off, it only matters whether it would fill what others take away.
  if (!isAtWork && std::ranges::none_of(beside, TakesSomethingAway)) return;
  if (beside.Size() && Failed(StandOn(modifier, LastOf(beside)))) return;

  LeaveFeaturesWhere(modifier, [&](ZORBaseUnknown* feature) {
    return std::ranges::any_of(ListNextModifiers(feature), [&](const ZORBaseUnknown_var& next) {
      return beside.Locate(next) || changed.Locate(next);
    });
  });
  for (const ZORBaseUnknown_var& upper : above) {
    LeaveFeaturesWhere(
        upper, [&](ZORBaseUnknown* feature) { return beside.Locate(feature) || changed.Locate(feature); });
  }
}

}  // namespace

HRESULT ReadModified(ZORBaseUnknown* feature, OwnedList<Features>& modified) {
  const ZORIFmLocalModifier_var modifier(feature);
  if (!modifier) return E_FAIL;
  const HRESULT told = InHostFrame([&] { return modifier->GetModifiedFeatures(modified.Receive()); });
  if (Succeeded(told)) return told;
  // When the application's class can't tell, the links of the modifier do.
  auto* const adapter = dynamic_cast<ZOREFmLocalModifierAdpt*>(modifier.Get());
  return adapter ? adapter->ZOREFmLocalModifierAdpt::GetModifiedFeatures(modified.Receive()) : E_FAIL;
}

Features ListAllModified(ZORBaseUnknown* element) {
  Features all;
  ForEachIn(element, [&](ZORBaseUnknown* each) { all.Append(ModifiedBy(each)); });
  return all;
}

Features ListAllModifiersOf(ZORBaseUnknown* specification) {
  Features all = ListNextModifiers(specification);
  AppendUpper(all);
  return all;
}

Features ListModifiersOfAllIn(ZORBaseUnknown* element) {
  Features all;
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    all.Append(ListModifiers(each, &ZORIFmLocalModifierMngt::GetLocalModifiers));
  });
  return all;
}

bool IsMadeOfWhatItModifies(ZORBaseUnknown* modifier) {
  const ZORIBuild_var build(modifier);
  auto* const adapter = dynamic_cast<ZOREBuildFuncSpecAdpt*>(build.Get());
  ZORListValZORISpecObject_var results;
  if (!adapter || Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
                      modifier, results, nullptr, nullptr, nullptr, ZORFmManageContribution_Basic))) {
    return false;
  }
  // The build tells what each result is made from. For a shape that replaces others, that is nothing.
  return std::ranges::any_of(results, [&](ZORISpecObject* result) {
    Features inputs;
    ZORListValZORUnicodeString keys;
    ZORRawCollint flags;
    adapter->GetFRTCContextForReport(result, ZORMbiBuildType_Standard, inputs, keys, flags);
    return inputs.Size() > 0;
  });
}

void EnterModifierChains(ZORBaseUnknown* element, bool isNew) {
  if (MayBringModifiersTogether(element)) {
    for (const ZORBaseUnknown_var& modifier : ListModifiersInAndOn(element)) GoToEndOfChain(modifier, isNew);
  }
  TellModifierChains(element);
}

void TellModifierChains(ZORBaseUnknown* element) {
  for (const ZORBaseUnknown_var& modifier : ListModifiersInAndOn(element))
    TrevalonBasicServices::SwapNotUpToDate(modifier);
  // Other features that share a modifier with the element aren't told, as nothing changes for them.
  Features changed = ListAllModified(element);
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    if (ListModifiers(each, &ZORIFmLocalModifierMngt::GetLocalModifiers).Size()) changed.Append(each);
  });
  changed.RemoveDuplicates();
  for (const ZORIFmLocalModifierMngt_var feature : changed) {
    if (feature) InHostFrame([&] { return feature->StatusLocallyModifiedMayChange(); });
  }
}

HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const ZORIFmLocalModifier_var joining(modifier);
  const ZORIFmLocalModifierMngt_var modified(feature);
  if (!joining || !modified) return ArgumentError();
  OwnedList<Features> modifiers;
  ZORError* raised = nullptr;
  InHostFrame(raised, [&] { return modified->GetAllLocalModifiers(modifiers.Receive()); });
  if (raised) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised);
  Features last = *modifiers;
  if (last.Locate(modifier)) return S_FALSE;
  // The modifiers above the joining one stay above it. A modifier in another functional body doesn't count:
  // it only changes a specification that holds this body.
  Features above = ListAllModifiersOf(modifier);
  KeepWhere(above, [&](ZORBaseUnknown* each) { return BodyOf(each) == BodyOf(modifier); });
  KeepWhere(last, [&](const ZORBaseUnknown_var& each) {
    const auto instance = AncestorOf<ZORIUdfFeature>(each);
    return !above.Locate(each) && (!instance || IsUnder(feature, instance));
  });
  last = LastOf(last);
  if (!last.Size()) last.Append(feature);
  const bool isFree = IsFreePlace(feature);
  const HRESULT joined = StandOn(joining, last);
  if (Failed(joined)) return joined;
  // While an upper modifier is off, it gives the shapes below it unchanged. If it still stood on the same
  // features as the joining modifier, it would fill what the joining one takes away.
  for (const ZORBaseUnknown_var& upper : above) {
    LeaveFeaturesWhere(upper, [&](ZORBaseUnknown* each) { return last.Locate(each) != 0; });
  }
  if (!isFree) GoToEndOfChain(modifier);
  return joined;
}

void LeaveModifierChains(ZORBaseUnknown* element) {
  ForEachIn(element, [](ZORBaseUnknown* leaving) {
    Features modified = ListAllModified(leaving);
    KeepWhere(modified, [&](const ZORBaseUnknown_var& feature) { return !IsUnder(feature, leaving); });
    StandAboveWhenPasted(leaving, modified);
    const Features modifiers = ListModifiersEverywhere(leaving);
    // Modifiers whose results are made by inner features (generators) might refuse some features once they
    // have left this element. So they are put on what the element modifies while they still stand on it.
    // Some of them can stand on only one feature, and refuse now: for these, the last loop tries again.
    for (const ZORIFmLocalModifier_var modifier : modifiers) {
      if (!ZORIFmFuncSpecWithInternal_var(modifier)) continue;
      const KeptLastError kept;
      AppendToChains(modifier, modified);
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    }
    if (const ZORIFmLocalModifier_var itself(leaving); itself) itself->UnsetModifiedFeature(nullptr);
    for (const ZORIFmLocalModifier_var modifier : modifiers) {
      modifier->UnsetModifiedFeature(ZORIFmLocalModifierMngt_var(leaving));
      AppendToChains(modifier, modified);
      if (modified.Size()) GoToEndOfChain(modifier);  // else the modifier stands on nothing new
    }
  });
}
