// The only class of the host that implements ZORISpecAttrKey and ZORISpecAttribute.
#pragma once

#include "ZORBaseUnknown_WR.h"
#include "ZORFeature.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"

class ZORAttributeKey final : public ZORISpecAttrKey, public ZORISpecAttribute {
 public:
  // What the object was made for, which decides how IsEqual compares it. Two attributes are equal when they
  // have the same feature and name. When one of both objects is a key, the same name is enough.
  enum class Role { Key, Attribute };

  ZORAttributeKey(ZORFeature* owner, const ZORAttributeDeclaration& attribute, Role role = Role::Key);

  // All keys are of this class.
  static const ZORAttributeKey& Of(const ZORISpecAttrKey& key) {
    return static_cast<const ZORAttributeKey&>(key);
  }
  const ZORAttributeDeclaration& GetDeclaration() const { return m_attribute; }

  ZORUnicodeString GetName() const override { return *m_attribute.name; }
  TCKind GetType() const override { return m_attribute.kind; }
  TCKind GetListType() const override { return m_attribute.elementKind; }
  ZORAttrInOut GetQuality() const override;
  HRESULT GetOwner(ZORISpecObject*& owner) override;
  ZORBoolean IsEqual(const ZORBaseUnknown* other) const override;

  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override;
  void SetNotUpToDate() override;
  void Update(const ZORBaseUnknown_var& context) override;
  HRESULT Connect(ZORISpecAttribute* other) override;
  HRESULT SetValue(ZORISpecObject* feature) override;

 private:
  friend class ZORFeature;

  ZORFeature* Owner() const { return ZORFeature::Behind(m_owner.Get()); }
  // The features that the attribute holds or points at, or the one whose attribute it follows.
  std::vector<ZORBaseUnknown_var> FeaturesBehind() const;

  ZORAttributeDeclaration m_attribute;
  ZORBaseUnknown_WR m_owner;
  Role m_role;
  // Kept from the last search: the type that was searched, and the slot that the attribute has in it.
  mutable const ZORFeatureType* m_lastType = nullptr;
  mutable ZORFeature::Slot m_lastSlot = ZORFeature::NoSlot;
};
