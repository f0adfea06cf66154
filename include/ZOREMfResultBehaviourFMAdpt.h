// How functional features answer naming: what an operation on one of their cells works on, and who is told as
// the maker. In main functional sets most answers are the host's; see
// TrevalonBRepServices::NewAlgoInitialFeature.
#pragma once

#include "ZORMfResultBehaviourAdapter.h"

class ZOREMfResultBehaviourFMAdpt : public ZORMfResultBehaviourAdapter {
 public:
  HRESULT HasScope(int& scope) override;
  using ZORMfResultBehaviourAdapter::HasScopeFromSlave;
  // Another operation than the host's: call that one through the host's base.
  virtual HRESULT HasScopeFromSlave(ZORISpecObject_var slave, int& scope);
  HRESULT SearchWithAllNodes(ZORBoolean& all) override;
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;

  // The feature itself.
  HRESULT GetOperatedFeatureFRTC(ZORISpecObject** feature);
  // Outside main functional sets, the result of the functional body.
  HRESULT GetOperatedFeatureInCFS(ZORISpecObject** feature);
  ZORBoolean IsAVolume(ZORBaseUnknown* element) const;
  ZORBoolean NewAlgoInitialFeature() const;
};
