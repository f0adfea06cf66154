// Yes or no, kept as an integer in an attribute of a feature.
#pragma once

#include "ArgumentError.h"
#include "MadeAttribute.h"

// Without a value `flag` stays as it is, and the answer is S_FALSE.
inline HRESULT ReadFlag(ZORBaseUnknown* feature, const char* name, ZORBoolean& flag) {
  if (!feature) return ArgumentError();
  const Attribute kept(feature, name);
  if (!kept.access) return E_FAIL;
  if (!kept.IsValued()) return S_FALSE;
  flag = kept.access->GetInteger(kept.key) ? TRUE : FALSE;
  return S_OK;
}

inline HRESULT WriteFlag(ZORBaseUnknown* feature, const char* name, ZORBoolean flag) {
  if (!feature) return ArgumentError();
  const Attribute kept = MadeAttribute(feature, name, tk_integer);
  return kept ? kept.access->SetInteger(kept.key, flag ? 1 : 0) : E_FAIL;
}
