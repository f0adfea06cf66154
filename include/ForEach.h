// Loops over lists. They go on after a failure, and tell at the end whether all went well:
//
//   return ForEach(operands, [&](ZORISpecObject& operand) { return Connect(operand, tool); });
//   return ForEachFeature(access, key, [&](ZORISpecObject& feature) { return Update(feature); });
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"

// Calls `handle` with each entry. E_FAIL when one of the calls failed or an entry was null, else S_OK.
template <class T, class Handle>
HRESULT ForEach(const ZORListVal<ZORHandle<T>>& list, Handle&& handle) {
  bool all = true;
  for (const ZORHandle<T>& entry : list) {
    if (!entry || Failed(handle(*entry))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// Calls `handle` with each feature in a list attribute. E_FAIL when one of the calls failed or an entry was
// null, else S_OK. `handle` must not change the list.
template <class Handle>
HRESULT ForEachFeature(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key, Handle&& handle) {
  bool all = true;
  const int size = access->GetListSize(key);
  for (int position = 1; position <= size; ++position) {
    ZORISpecObject_var feature;
    access->GetSpecObject(key, position, feature.Receive());
    if (!feature || Failed(handle(*feature))) all = false;
  }
  return all ? S_OK : E_FAIL;
}
