// The host's one class behind ZORIType.
#pragma once

#include "ZORAttributeInfos.h"

class ZORType final : public ZORIType {
 public:
  ZORType(const ZORUnicodeString& name, const ZORUnicodeString& displayName,
          const ZORIType_var& superType = nullptr,
          const ZORListValZORAttributeInfos& attributes = ZORListValZORAttributeInfos())
      : m_name(name), m_displayName(displayName), m_superType(superType), m_attributes(attributes) {}

  ZORUnicodeString GetName() const override { return m_name; }
  ZORUnicodeString GetDisplayName() const override { return m_displayName; }
  const ZORListValZORAttributeInfos& GetAttributes() const override { return m_attributes; }
  ZORIType* GetSuperType() const override { return m_superType; }
  ZORKesh::Boolean IsCompatibleWith(const ZORIType_var& other) const override {
    return other ? other->IsA(const_cast<ZORType*>(this)) : ZORKesh::False;
  }
  using ZORIType::IsA;
  ZORKesh::Boolean IsA(const ZORIType_var& type) const override {
    for (const ZORIType* each = this; each && type; each = each->GetSuperType()) {
      if (each->IsEqual(type)) return ZORKesh::True;
    }
    return ZORKesh::False;
  }

 private:
  ZORUnicodeString m_name;
  ZORUnicodeString m_displayName;
  ZORIType_var m_superType;
  ZORListValZORAttributeInfos m_attributes;
};
