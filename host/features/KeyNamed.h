// Finds the key of an attribute by the attribute's name.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

// Null when the feature has no such attribute, declared or added.
inline ZORISpecAttrKey_var KeyNamed(ZORISpecAttrAccess* access, const ZORUnicodeString& name) {
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(name, key.Receive());
  return key;
}
