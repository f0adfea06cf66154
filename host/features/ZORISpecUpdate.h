// Tells whether a feature is up to date. The update engine trusts the marks of most features. It asks only
// those whose type is called "asked" in its catalog: these know more, as imports know their source.
//
// To follow something outside, write what was seen of it into an `in` attribute, which marks the feature:
//
//   ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override {
//     const ZORISpecAttrAccess_var gauge(this);
//     const ZORISpecAttrKey_var seen = KeyNamed(gauge, "Seen");
//     if (const int now = ReadGauge(); gauge->GetInteger(seen) != now) gauge->SetInteger(seen, now);
//     return ZORISpecObject_var(this)->IsUpToDate(context);
//   }
//
// A build is no place for that: a feature that is off or hidden isn't built, and would never be up to date.
#pragma once

#include "ZORInterface.h"

class ZORISpecUpdate : public ZORInterface<ZORISpecUpdate> {
 public:
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
};

using ZORISpecUpdate_var = ZORHandle<ZORISpecUpdate>;
