// One attribute of a feature:
//
//   const Attribute context(efs, "_InputContext");
//   if (!context) return E_FAIL;  // the feature has none of that name
//   const ZORISpecObject_var held = context.GetFeature();
#pragma once

#include "KeyNamed.h"
#include "ZORISpecObject.h"

struct Attribute {
  Attribute() = default;
  Attribute(const ZORISpecAttrAccess_var& holder, const ZORISpecAttrKey_var& itsKey)
      : access(holder), key(itsKey) {}
  Attribute(ZORBaseUnknown* feature, const ZORUnicodeString& name)
      : access(feature), key(KeyNamed(access, name)) {}

  explicit operator bool() const { return access && key; }
  bool IsValued() const { return *this && access->IsValued(key); }
  // The first feature in the attribute; null when there is none.
  ZORISpecObject_var GetFeature() const {
    ZORISpecObject_var feature;
    if (*this) access->GetSpecObject(key, 0, feature.Receive());
    return feature;
  }
  // The first external object in the attribute, mostly a feature of another document. Null while that
  // document isn't open, unless `load` opens it.
  ZORBaseUnknown_var GetExternal(bool load = false) const {
    constexpr int mayLoad = 0, mayNotLoad = 2;
    ZORBaseUnknown_var object;
    if (*this) access->GetExternalObject(key, 0, load ? mayLoad : mayNotLoad, object.Receive());
    return object;
  }

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
};
