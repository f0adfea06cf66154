#include "ModifierChains.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "IsAtWork.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "ZORClipboard.h"
#include "ZOREBuildFuncSpecAdpt.h"
#include "ZORFmManageContribution.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"
#include "ZORIUdfFeature.h"

namespace {

// The element first, then what it holds.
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
  const ZORIFmLocalModifier_var modifier(element);
  if (modifier) modifier->GetModifiedFeatures(modified.Receive());
  return *modified;
}

using Listing = HRESULT (ZORIFmLocalModifierMngt::*)(Features*&);

Features ListModifiers(ZORBaseUnknown* element, Listing listing) {
  OwnedList<Features> modifiers;
  const ZORIFmLocalModifierMngt_var modified(element);
  if (modified) ((*modified).*listing)(modifiers.Receive());
  return *modifiers;
}

bool Modifies(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const ZORIFmLocalModifier_var itself(modifier);
  ZORBoolean modifies = FALSE;
  return itself &&
         Succeeded(itself->IsALocallModifier(modifies, ZORIFmLocalModifierMngt_var(feature), FALSE)) &&
         modifies;
}

// All that say they modify it: also in templates, and what may be pasted.
Features ModifiersOf(ZORBaseUnknown* feature) {
  const ZORISpecObject_var pointed(feature);
  PointingLinks links;
  if (pointed) links.Read(*pointed);
  Features modifiers = ZORListReferringInClipboard(feature);
  for (const PointingLink& link : links) modifiers.Append(link.access);
  modifiers.RemoveDuplicates();
  KeepWhere(modifiers, [&](const ZORBaseUnknown_var& each) { return Modifies(each, feature); });
  return modifiers;
}

HRESULT Append(const ZORIFmLocalModifier_var& modifier, const Features& features) {
  return ForEach(features, [&](ZORBaseUnknown& feature) {
    ZORIFmLocalModifierMngt_var last;
    return modifier->AppendInLocalModifierChain(ZORIFmLocalModifierMngt_var(&feature), &last.Receive());
  });
}

// What stands in its place, or in that of an instance around it.
Features ListNextModifiers(ZORBaseUnknown* specification) {
  Features next;
  for (ZORISpecObject_var each(specification); each; each = FatherOf(each)) {
    next.Append(ListModifiers(each, &ZORIFmLocalModifierMngt::GetLocalModifiers));
  }
  return next;
}

// Those that no other one of them stands on.
Features LastOf(const Features& modifiers) {
  Features last = modifiers;
  KeepWhere(last, [&](const ZORBaseUnknown_var& each) {
    return std::ranges::none_of(ListNextModifiers(each),
                                [&](const auto& next) { return modifiers.Locate(next); });
  });
  return last;
}

// The place of what was cut goes to those above it, unless they were cut with it.
void StandAboveWhenPasted(ZORBaseUnknown* leaving, const Features& modified) {
  const ZORIFmLocalModifier_var copied(ZORFindInClipboard(leaving));
  if (!copied) return;
  const Features above = ListModifiers(leaving, &ZORIFmLocalModifierMngt::GetAllLocalModifiers);
  const auto staying =
      std::ranges::find_if(above, [](ZORBaseUnknown* each) { return !ZORFindInClipboard(each); });
  if (staying == above.end()) return;
  for (const ZORIFmLocalModifierMngt_var feature : modified) {
    if (!Modifies(copied, feature)) continue;
    copied->UnsetModifiedFeature(feature);
    JoinModifierChain(copied, *staying);
  }
}

Features ListModifiersInAndOn(ZORBaseUnknown* element) {
  Features modifiers = ListModifiersOfAllIn(element);
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    if (ZORIFmLocalModifier_var(each)) modifiers.Append(each);
  });
  return modifiers;
}

// For those that change what they modify. What stood on it and on what it goes above keeps the upper one.
void GoToEndOfChain(ZORBaseUnknown* modifier) {
  if (!IsAtWork(modifier) || !IsMadeOfWhatItModifies(modifier)) return;
  for (const ZORIFmLocalModifierMngt_var feature : ModifiedBy(modifier)) {
    Features neighbours = ListModifiers(feature, &ZORIFmLocalModifierMngt::GetLocalModifiers);
    if (neighbours.Size() < 2) continue;
    const Features above = ListAllModifiersOf(modifier);
    if (!std::ranges::all_of(above, IsMadeOfWhatItModifies)) return;  // it is covered
    const auto isBeside = [&](const ZORBaseUnknown_var& each) {
      return !(each == modifier) && !above.Locate(each);
    };
    KeepWhere(neighbours, isBeside);
    if (std::ranges::none_of(neighbours, IsMadeOfWhatItModifies)) continue;
    Features beside = ListAllModifiersOf(feature);
    KeepWhere(beside, isBeside);
    if (Failed(Append(modifier, LastOf(beside)))) continue;
    ZORIFmLocalModifier_var(modifier)->UnsetModifiedFeature(feature);
    for (const ZORIFmLocalModifier_var upper : above) {
      for (const ZORIFmLocalModifierMngt_var each : ModifiedBy(upper)) {
        if (beside.Locate(each)) upper->UnsetModifiedFeature(each);
      }
    }
  }
}

}  // namespace

Features ListAllModified(ZORBaseUnknown* element) {
  Features all;
  ForEachIn(element, [&](ZORBaseUnknown* each) { all.Append(ModifiedBy(each)); });
  return all;
}

Features ListAllModifiersOf(ZORBaseUnknown* specification) {
  Features all = ListNextModifiers(specification);
  FeatureSet met(&all);
  for (int i = 1; i <= all.Size(); ++i) {
    for (const ZORBaseUnknown_var& next : ListNextModifiers(all[i])) {
      if (met.Add(next)) all.Append(next);
    }
  }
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
  return std::ranges::any_of(results, [&](ZORISpecObject* result) {
    Features inputs;
    ZORListValZORUnicodeString keys;
    ZORRawCollint flags;
    adapter->GetFRTCContextForReport(result, ZORMbiBuildType_Standard, inputs, keys, flags);
    return inputs.Size() > 0;
  });
}

void EnterModifierChains(ZORBaseUnknown* element) {
  for (const ZORBaseUnknown_var& modifier : ListModifiersInAndOn(element)) GoToEndOfChain(modifier);
  TellModifierChains(element);
}

void TellModifierChains(ZORBaseUnknown* element) {
  for (const ZORBaseUnknown_var& modifier : ListModifiersInAndOn(element)) {
    TrevalonBasicServices::SwapNotUpToDate(modifier);
    for (const ZORIFmLocalModifierMngt_var feature : ModifiedBy(modifier)) {
      if (feature) feature->StatusLocallyModifiedMayChange();
    }
  }
}

HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const ZORIFmLocalModifier_var joining(modifier);
  if (!joining || !ZORIFmLocalModifierMngt_var(feature)) return ArgumentError();
  Features last = ListModifiers(feature, &ZORIFmLocalModifierMngt::GetAllLocalModifiers);
  if (last.Locate(modifier)) return S_FALSE;
  KeepWhere(last, [&](const ZORBaseUnknown_var& each) {
    const auto instance = AncestorOf<ZORIUdfFeature>(each);
    return !instance || IsUnder(feature, instance);
  });
  last = LastOf(last);
  if (!last.Size()) last.Append(feature);
  const HRESULT joined = Append(joining, last);
  if (Failed(joined)) {
    for (const ZORIFmLocalModifierMngt_var each : last) joining->UnsetModifiedFeature(each);
  } else {
    GoToEndOfChain(modifier);
  }
  return joined;
}

void LeaveModifierChains(ZORBaseUnknown* element) {
  ForEachIn(element, [](ZORBaseUnknown* each) {
    Features modified = ListAllModified(each);
    KeepWhere(modified, [&](const ZORBaseUnknown_var& feature) { return !IsUnder(feature, each); });
    StandAboveWhenPasted(each, modified);
    if (const ZORIFmLocalModifier_var itself(each); itself) itself->UnsetModifiedFeature(nullptr);
    for (const ZORIFmLocalModifier_var modifier : ModifiersOf(each)) {
      modifier->UnsetModifiedFeature(ZORIFmLocalModifierMngt_var(each));
      Append(modifier, modified);
      GoToEndOfChain(modifier);
    }
  });
}
