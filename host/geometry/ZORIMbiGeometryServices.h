// Host service object on geometry, made anew for each call.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORIMbiGeometryServices : public ZORInterface<ZORIMbiGeometryServices> {
 public:
  // FALSE for an empty or broken body; the feature may be null.
  virtual ZORBoolean CheckValidBody(const ZORBody_var& body, ZORISpecObject* feature, int level) = 0;
};
using ZORIMbiGeometryServices_var = ZORHandle<ZORIMbiGeometryServices>;

HRESULT ZORCreateZORIMbiGeometryServices(ZORIMbiGeometryServices*& services);
