#include "ModifierChains.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "IsUnder.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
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

}  // namespace

Features ListAllModified(ZORBaseUnknown* element) {
  Features all;
  ForEachIn(element, [&](ZORBaseUnknown* each) {
    OwnedList<Features> modified;
    const ZORIFmLocalModifier_var modifier(each);
    if (modifier) modifier->GetModifiedFeatures(modified.Receive());
    all.Append(*modified);
  });
  return all;
}

void TellAllModified(ZORBaseUnknown* element) {
  for (const ZORIFmLocalModifierMngt_var feature : ListAllModified(element)) {
    if (feature) feature->StatusLocallyModifiedMayChange();
  }
}

HRESULT JoinModifierChain(ZORBaseUnknown* modifier, ZORBaseUnknown* feature) {
  const ZORIFmLocalModifier_var joining(modifier);
  const ZORIFmLocalModifierMngt_var modified(feature);
  if (!joining || !modified) return ArgumentError();
  OwnedList<Features> chain;
  modified->GetAllLocalModifiers(chain.Receive());
  if ((*chain).Locate(modifier)) return S_FALSE;
  ZORIFmLocalModifierMngt_var last = modified, end;
  for (const ZORBaseUnknown_var& each : chain) {
    if (AncestorOf<ZORIUdfFeature>(each) == AncestorOf<ZORIUdfFeature>(feature)) last = each;
  }
  return joining->AppendInLocalModifierChain(last, &end.Receive());
}

void JoinModifierChains(ZORBaseUnknown* pasted) {
  const ZORIFmLocalModifier_var modifier(pasted);
  OwnedList<Features> modified;
  if (modifier) modifier->GetModifiedFeatures(modified.Receive());
  for (const ZORIFmLocalModifierMngt_var feature : modified) {
    modifier->UnsetModifiedFeature(feature);
    JoinModifierChain(modifier, feature);
  }
}

void LeaveModifierChains(ZORBaseUnknown* element) {
  ForEachIn(element, [](ZORBaseUnknown* each) {
    const Features left = ListAllModified(each);
    OwnedList<Features> modifiers;
    const ZORIFmLocalModifier_var itself(each);
    const ZORIFmLocalModifierMngt_var modified(each);
    if (itself) itself->UnsetModifiedFeature(nullptr);
    if (modified) modified->GetLocalModifiers(modifiers.Receive());
    for (const ZORIFmLocalModifier_var modifier : modifiers) {
      modifier->UnsetModifiedFeature(modified);
      for (const ZORBaseUnknown_var& feature : left) {
        if (!IsUnder(feature, each)) JoinModifierChain(modifier, feature);
      }
    }
  });
}
