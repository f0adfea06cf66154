// What functional features tell when their cells are named. The host tells on which feature an operation on a
// cell works, unless the derived class overrides GetOperatedFeature. The override can call
// GetOperatedFeatureFRTC or GetOperatedFeatureInCFS. The host also tells which feature made a cell, except in
// main functional sets: there it is the feature whose build makes this one. See
// TrevalonBRepServices::NewAlgoInitialFeature.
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
