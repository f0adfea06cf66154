// Would find lost selections again by their geometry. This host never does that.
#pragma once

#include "ZORISpecObject.h"

class ZORMfBRepReroute {
 public:
  static HRESULT AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORISpecObject*) { return E_NOTIMPL; }
};
