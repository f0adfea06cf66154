// Finds what an import has in the place of a feature of its source.
#pragma once

#include "ZORIMmiMechanicalFeature.h"

class ZORIMmiFeatureDualFinder : public ZORInterface<ZORIMmiFeatureDualFinder> {
 public:
  // Finds the counterpart of the feature; E_FAIL and null when there is none.
  virtual HRESULT GetDualFeature(const ZORIMmiMechanicalFeature_var& feature,
                                 ZORIMmiMechanicalFeature_var& dual) = 0;
  // Whether the feature is a result to connect of a specification, or of a piece of an import.
  virtual HRESULT HasABridgeFeature(const ZORIMmiMechanicalFeature_var& feature, ZORBoolean& has) = 0;
};
using ZORIMmiFeatureDualFinder_var = ZORHandle<ZORIMmiFeatureDualFinder>;
