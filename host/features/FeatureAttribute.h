// One attribute of a feature, for host classes that read and write their own:
//
//   const FeatureAttribute mode(feature, "ResolutionMode");
//   mode.access->SetInteger(mode.key, 1);
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

struct FeatureAttribute {
  FeatureAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name) : access(feature) {
    if (access) access->GetAttrKey(name, key.Receive());
  }

  // The object of another document that it links to. Null while that isn't open, unless it may be loaded.
  ZORBaseUnknown_var GetExternal(bool load = false) const {
    constexpr int mayLoad = 0, mayNotLoad = 2;
    ZORBaseUnknown_var object;
    if (key) access->GetExternalObject(key, 0, load ? mayLoad : mayNotLoad, object.Receive());
    return object;
  }

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;  // null when there is none of that name
};
