// Tells whether a feature is up to date. The update engine trusts the marks of most features. It asks only
// those whose type or supertype a catalog calls "asked": they know more, as imports know their source.
//
// To follow something outside the document, write what you see of it into an `in` attribute. A new value
// there marks the feature as out of date:
//
//   ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override {
//     const ZORISpecAttrAccess_var gauge(this);
//     const ZORISpecAttrKey_var seen = KeyNamed(gauge, "Seen");
//     if (const int now = ReadGauge(); gauge->GetInteger(seen) != now) gauge->SetInteger(seen, now);
//     return ZORISpecObject_var(this)->IsUpToDate(context);
//   }
//
// Don't leave this writing to the build of the feature: most features aren't built while they are off or
// hidden, and would stay out of date.
#pragma once

#include "ZORInterface.h"

class ZORISpecUpdate : public ZORInterface<ZORISpecUpdate> {
 public:
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
};

using ZORISpecUpdate_var = ZORHandle<ZORISpecUpdate>;
