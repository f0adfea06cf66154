// Names an attribute by which a feature refers to something that may become an input of a template. This is a
// plain object, no feature.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZORUdfAttributes : public ZORBaseUnknown {
 public:
  ZORUdfAttributes(ZORISpecAttrAccess* access, ZORISpecAttrKey* key) : m_access(access), m_key(key) {}

  // Access of the feature that holds the attribute.
  HRESULT GetAttrAccess(ZORISpecAttrAccess*& access);
  HRESULT GetAttrKey(ZORISpecAttrKey*& key);
  ZORUnicodeString GetKeyName();
  // The feature to which the attribute refers; in a list, the first one. If it refers to none, the feature
  // whose attribute it follows.
  ZORISpecObject_var GetSpecObject();

 private:
  ZORISpecAttrAccess_var m_access;
  ZORISpecAttrKey_var m_key;
};
