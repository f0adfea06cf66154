#include "ModifierChains.h"

#include "Ancestors.h"
#include "Features.h"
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

Features ListAllModifiersOf(ZORBaseUnknown* specification) {
  Features all;
  for (ZORISpecObject_var each(specification); each; each = FatherOf(each)) {
    OwnedList<Features> modifiers;
    const ZORIFmLocalModifierMngt_var modified(each);
    if (modified) modified->GetAllLocalModifiers(modifiers.Receive());
    all.Append(*modifiers);
  }
  return all;
}

void TellAllModified(ZORBaseUnknown* element) {
  for (const ZORIFmLocalModifierMngt_var feature : ListAllModified(element)) {
    if (feature) feature->StatusLocallyModifiedMayChange();
  }
}

void LeaveModifierChains(ZORBaseUnknown* element) {
  ForEachIn(element, [](ZORBaseUnknown* each) {
    OwnedList<Features> modifiers;
    const ZORIFmLocalModifier_var itself(each);
    const ZORIFmLocalModifierMngt_var modified(each);
    if (itself) itself->UnsetModifiedFeature(nullptr);
    if (modified) modified->GetLocalModifiers(modifiers.Receive());
    for (const ZORIFmLocalModifier_var modifier : modifiers) modifier->UnsetModifiedFeature(modified);
  });
}
