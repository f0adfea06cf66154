// How functional features answer naming. What an operation on one of their cells works on: as the host tells,
// unless the derived class answers GetOperatedFeature with one of the two operations for that below. Who is
// the maker of a cell: in main functional sets the feature whose build makes this one, elsewhere as the host
// tells; see TrevalonBRepServices::NewAlgoInitialFeature.
#pragma once

#include "ZORMfResultBehaviourAdapter.h"

class ZOREMfResultBehaviourFMAdpt : public ZORMfResultBehaviourAdapter {
 public:
  HRESULT HasScope(int& scope) override;
  using ZORMfResultBehaviourAdapter::HasScopeFromSlave;
  // This isn't the host's operation of the same name, and doesn't override it: call the host's through its
  // class.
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
