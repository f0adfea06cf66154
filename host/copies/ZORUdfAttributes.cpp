/*
 * Hands out the stored access and key of an attribute, and finds through them the feature to which
 * it leads.
 */
#include "ZORUdfAttributes.h"

HRESULT ZORUdfAttributes::GetAttrAccess(ZORISpecAttrAccess*& access) {
  ZORISpecAttrAccess_var found = m_access;
  return HandOut(found, access);
}

HRESULT ZORUdfAttributes::GetAttrKey(ZORISpecAttrKey*& key) {
  ZORISpecAttrKey_var found = m_key;
  return HandOut(found, key);
}

ZORUnicodeString ZORUdfAttributes::GetKeyName() { return m_key ? m_key->GetName() : ""; }

ZORISpecObject_var ZORUdfAttributes::GetSpecObject() {
  if (!m_access) return {};
  ZORISpecObject_var feature;
  ZORISpecAttrKey_var sourceKey;
  m_access->GetSpecObject(m_key, 0, feature.Receive());
  // Reached when the attribute itself refers to no feature. Only the feature is returned; the key
  // found with it is dropped.
  if (!feature) m_access->GetValuatingAttribute(m_key, sourceKey.Receive(), feature.Receive());
  return feature;
}
