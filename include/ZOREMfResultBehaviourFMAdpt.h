// How functional features answer naming: what an operation on one of their cells works on, and who is told as
// the maker. In main functional sets the host answers the first question, elsewhere the second; see
// TrevalonBRepServices::NewAlgoInitialFeature.
#pragma once

#include "ZORMfResultBehaviourAdapter.h"

class ZOREMfResultBehaviourFMAdpt : public ZORMfResultBehaviourAdapter {
 public:
  HRESULT HasScope(int& scope) override;
  using ZORMfResultBehaviourAdapter::HasScopeFromSlave;
  // This doesn't override the host's operation of that name: call that one through the host's class.
  virtual HRESULT HasScopeFromSlave(ZORISpecObject_var slave, int& scope);
  HRESULT SearchWithAllNodes(ZORBoolean& all) override;
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;

  // What a result to connect answers: itself.
  HRESULT GetOperatedFeatureFRTC(ZORISpecObject** feature);
  // What a feature in a combining shape answers: outside of main functional sets, the result of the
  // functional body.
  HRESULT GetOperatedFeatureInCFS(ZORISpecObject** feature);
  ZORBoolean IsAVolume(ZORBaseUnknown* element) const;
  ZORBoolean NewAlgoInitialFeature() const;
};
