#include "ZORAttributeKey.h"

#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORISpecUpdate.h"

ZORAttributeKey::ZORAttributeKey(ZORFeature* owner, const ZORAttributeDeclaration& attribute, Role role)
    : m_attribute(attribute), m_owner(owner), m_role(role) {}

ZORAttrInOut ZORAttributeKey::GetQuality() const {
  const ZORFeature* const owner = Owner();
  const ZORFeature::Slot slot = owner ? owner->FindSlot(*this) : ZORFeature::NoSlot;
  return slot == ZORFeature::NoSlot ? m_attribute.quality : owner->GetQuality(slot);
}

HRESULT ZORAttributeKey::GetOwner(ZORISpecObject*& owner) {
  ZORISpecObject_var found(Owner());
  return HandOut(found, owner);
}

ZORBoolean ZORAttributeKey::IsEqual(const ZORBaseUnknown* other) const {
  const auto* const key = dynamic_cast<const ZORAttributeKey*>(other);
  if (!key || key->m_attribute.name != m_attribute.name) return FALSE;
  const bool onlyByName = m_role == Role::Key || key->m_role == Role::Key;
  return onlyByName || Owner() == key->Owner();
}

std::vector<ZORBaseUnknown_var> ZORAttributeKey::FeaturesBehind() const {
  std::vector<ZORBaseUnknown_var> features;
  const ZORFeature* const owner = Owner();
  const ZORFeature::Slot slot = owner ? owner->FindSlot(*this) : ZORFeature::NoSlot;
  if (slot == ZORFeature::NoSlot) return features;
  owner->ForEachReference(slot,
                          [&](const ZORReference& reference) { features.emplace_back(&reference.Target()); });
  return features;
}

ZORBoolean ZORAttributeKey::IsUpToDate(const ZORBaseUnknown_var& context) {
  for (const ZORISpecUpdate_var feature : FeaturesBehind()) {
    if (feature && !feature->IsUpToDate(context)) return FALSE;
  }
  return TRUE;
}

void ZORAttributeKey::SetNotUpToDate() {
  for (const ZORISpecObject_var feature : FeaturesBehind()) {
    if (feature) feature->SetUpToDate(FALSE);
  }
}

void ZORAttributeKey::Update(const ZORBaseUnknown_var& context) {
  for (const ZORISpecObject_var feature : FeaturesBehind()) {
    if (feature && !feature->IsUpToDate(context)) feature->Update(context);
  }
}

HRESULT ZORAttributeKey::Connect(ZORISpecAttribute* other) {
  const ZORISpecAttrAccess_var access(Owner());
  const ZORISpecAttrKey_var otherKey(other);
  if (!access || !otherKey) return E_FAIL;
  ZORISpecObject_var otherOwner;
  otherKey->GetOwner(otherOwner.Receive());
  return access->SetValuatingAttribute(this, otherOwner, otherKey);
}

HRESULT ZORAttributeKey::SetValue(ZORISpecObject* feature) {
  const ZORISpecAttrAccess_var access(Owner());
  if (!access) return E_FAIL;
  return feature ? access->SetSpecObject(this, feature) : access->UnsetValue(this);
}
