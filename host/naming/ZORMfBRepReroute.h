// Finding selections again by geometry, which this host never does (ZORMbiRunTimeFlags).
#pragma once

#include "ZORISpecObject.h"

class ZORMfBRepReroute {
 public:
  static HRESULT AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORISpecObject*) { return E_NOTIMPL; }
};
