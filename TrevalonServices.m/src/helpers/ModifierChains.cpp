#include "ModifierChains.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "ZORClipboard.h"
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

}  // namespace

Features ListAllModified(ZORBaseUnknown* element) {
  Features all;
  ForEachIn(element, [&](ZORBaseUnknown* each) { all.Append(ModifiedBy(each)); });
  return all;
}

Features ListAllModifiersOf(ZORBaseUnknown* specification) {
  Features all;
  for (ZORISpecObject_var each(specification); each; each = FatherOf(each)) {
    all.Append(ListModifiers(each, &ZORIFmLocalModifierMngt::GetAllLocalModifiers));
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

void TellModifierChains(ZORBaseUnknown* element) {
  Features modifiers = ListModifiersOfAllIn(element);
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    if (ZORIFmLocalModifier_var(each)) modifiers.Append(each);
  });
  for (const ZORBaseUnknown_var& modifier : modifiers) TrevalonBasicServices::SwapNotUpToDate(modifier);
  for (const ZORIFmLocalModifierMngt_var feature : ListAllModified(element)) {
    if (feature) feature->StatusLocallyModifiedMayChange();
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
  const Features inPlace = last;
  KeepWhere(last, [&](const ZORBaseUnknown_var& each) {
    return std::ranges::none_of(inPlace, [&](ZORBaseUnknown* other) { return Modifies(other, each); });
  });
  if (!last.Size()) last.Append(feature);
  const HRESULT joined = Append(joining, last);
  if (Failed(joined)) {
    for (const ZORIFmLocalModifierMngt_var each : last) joining->UnsetModifiedFeature(each);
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
    }
  });
}
