// Hands out, in a new list, what a feature holds in one of its list attributes. The feature may lack this
// attribute:
//
//   return HandOutHeld(specification, &GetListOfInputHandlesAttributeKey, handles);
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

// `getKey` finds the attribute, but doesn't add it to a feature that lacks it. For such a feature, the answer
// is S_FALSE, and `list` stays as it was. S_FALSE also when the attribute has no value: then `list` is null.
template <class GetKey>
HRESULT HandOutHeld(ZORBaseUnknown* feature, GetKey&& getKey, ZORListValZORBaseUnknown_var*& list) {
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  if (Failed(getKey(feature, &key.Receive(), FALSE))) return S_FALSE;
  if (!key) return E_FAIL;
  list = nullptr;
  access->GetListSpecObject(key, nullptr, list);
  return list ? S_OK : S_FALSE;
}
