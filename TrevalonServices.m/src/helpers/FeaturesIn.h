// The features that an attribute holds or points at: all of a list, or the single one.
#pragma once

#include "ForEach.h"
#include "ZORISpecAttrKey.h"

inline ZORListValZORISpecObject_var FeaturesIn(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  ZORListValZORISpecObject_var features;
  if (key->GetType() != tk_list) {
    ZORISpecObject_var single;
    access->GetSpecObject(key, 0, single.Receive());
    if (single) features.Append(single);
    return features;
  }
  ForEachFeature(access, key, [&](ZORISpecObject& feature) {
    features.Append(&feature);
    return S_OK;
  });
  return features;
}
