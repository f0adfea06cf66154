/*
 * Collects the links to the given attribute in the constructor, then hands out their owners and
 * keys one pair at a time. GetPointing doesn't move on: the caller alternates it with Next until
 * IsAtEnd.
 */
#include "ZOROsmInverseIterator.h"

#include "ZORAttributeKey.h"

ZOROsmInverseIterator::ZOROsmInverseIterator(ZORISpecObject* feature, ZORISpecAttrKey* key) {
  const ZORFeature* const target = ZORFeature::Behind(feature);
  const ZORFeature::Slot slot =
      target && key ? target->FindSlot(ZORAttributeKey::Of(*key)) : ZORFeature::NoSlot;
  // A null feature or key ends here too, and leaves an empty list that is at its end at once.
  if (slot == ZORFeature::NoSlot) return;
  for (const ZORReference* link = target->GetFirstAttributeLink(); link; link = link->Next()) {
    if (link->TargetSlot() != slot) continue;
    ZORFeature& owner = link->Owner();
    m_links.push_back({&owner, ZORISpecAttrKey_var::Adopt(
                                   new ZORAttributeKey(&owner, *owner.GetDeclaration(link->OwnerSlot())))});
  }
}

HRESULT ZOROsmInverseIterator::GetPointing(ZORBaseUnknown*& feature, ZORISpecAttrKey*& key) {
  feature = nullptr;
  key = nullptr;
  if (IsAtEnd()) return S_FALSE;
  // Taken as a copy, so the stored pair stays for another call whatever HandOut does with the
  // handles.
  Link link = m_links[m_next];
  HandOut(link.key, key);
  return HandOut(link.feature, feature);
}
