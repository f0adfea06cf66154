// Finds the attribute of this name. Features whose type doesn't declare it get one.
//
//   const Attribute marker = MadeAttribute(import, "AxisMarker", tk_boolean);
#pragma once

#include "Attribute.h"
#include "TrevalonAttributesServices.h"

inline Attribute MadeAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                               TCKind elementKind = tk_none, ZORAttrInOut quality = sp_NEUTRAL) {
  ZORISpecAttrKey_var key;
  TrevalonAttributesServices::CreateOrRetrieveAttribute(feature, nullptr, name, kind, elementKind, quality,
                                                        &key.Receive(), TRUE);
  return {ZORISpecAttrAccess_var(feature), key};
}
