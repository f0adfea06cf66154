// The counterpart of a feature inside an import.
#pragma once

#include "ZORIMmiMechanicalFeature.h"

class ZORIMmiFeatureDualFinder : public ZORInterface<ZORIMmiFeatureDualFinder> {
 public:
  // Finds the counterpart of the feature; E_FAIL and null when there is none.
  virtual HRESULT GetDualFeature(const ZORIMmiMechanicalFeature_var& feature,
                                 ZORIMmiMechanicalFeature_var& dual) = 0;
  // Whether the feature is reached through a result to connect of this one.
  virtual HRESULT HasABridgeFeature(const ZORIMmiMechanicalFeature_var& feature, ZORBoolean& has) = 0;
};
using ZORIMmiFeatureDualFinder_var = ZORHandle<ZORIMmiFeatureDualFinder>;
