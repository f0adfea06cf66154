// Names an attribute by which a feature in a template refers to one of the template's inputs. This is a plain
// object, no feature.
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
  // The feature that the attribute points to, or the one whose attribute it follows.
  ZORISpecObject_var GetSpecObject();

 private:
  ZORISpecAttrAccess_var m_access;
  ZORISpecAttrKey_var m_key;
};
