// For an import, finds the counterpart of a feature of its source.
#pragma once

#include "ZORMmiFeatureDualFinderAdapter.h"

class ZOREMmiFeatureDualFinderFuncSpecAdpt : public ZORMmiFeatureDualFinderAdapter {
 public:
  HRESULT GetDualFeature(const ZORIMmiMechanicalFeature_var& feature,
                         ZORIMmiMechanicalFeature_var& dual) override;
  HRESULT HasABridgeFeature(const ZORIMmiMechanicalFeature_var& feature, ZORBoolean& has) override;
};
