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

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;  // null when there is none of that name
};
