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
  ZORISpecObject_var feature;
  if (m_access) m_access->GetSpecObject(m_key, 0, feature.Receive());
  return feature;
}
