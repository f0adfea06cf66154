// Answered by the feature containers of documents: makes kept selections in them.
#pragma once

#include "ZORInterface.h"

class ZORIBRepAccess;
class ZORIMfBRep;

class ZORIMfBRepFactory : public ZORInterface<ZORIMfBRepFactory> {
 public:
  // Makes a feature that keeps the selection `access`; it has no father yet. Without access, the options must
  // have MfFeaturizeIntersection: then the feature selects the edges between two groups of features, which
  // are still to be set.
  virtual HRESULT FeaturizeBRep(ZORIBRepAccess* access, unsigned long options, ZORIMfBRep*& brep) = 0;
};
using ZORIMfBRepFactory_var = ZORHandle<ZORIMfBRepFactory>;
