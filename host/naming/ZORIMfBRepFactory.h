// Answered by feature containers: makes kept selections in them.
#pragma once

#include "ZORInterface.h"

class ZORIBRepAccess;
class ZORIMfBRep;

class ZORIMfBRepFactory : public ZORInterface<ZORIMfBRepFactory> {
 public:
  // New feature of the same cell, without father. A null access with MfFeaturizeIntersection gives an edge
  // between operands that are still to be set.
  virtual HRESULT FeaturizeBRep(ZORIBRepAccess* access, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIMfBRepFactory_var = ZORHandle<ZORIMfBRepFactory>;
