// What functional features tell about the names of their cells. A derived class can override
// GetOperatedFeature, which tells on which feature an operation on a cell works. The override can call
// GetOperatedFeatureFRTC or GetOperatedFeatureInCFS.
#pragma once

#include "ZORMfResultBehaviourAdapter.h"

class ZOREMfResultBehaviourFMAdpt : public ZORMfResultBehaviourAdapter {
 public:
  HRESULT HasScope(int& scope) override;
  using ZORMfResultBehaviourAdapter::HasScopeFromSlave;
  // This isn't the host's operation of the same name, and doesn't override it: call the host's through
  // ZORIMfResultBehaviour.
  virtual HRESULT HasScopeFromSlave(ZORISpecObject_var slave, int& scope);
  HRESULT SearchWithAllNodes(ZORBoolean& all) override;
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;

  // GetOperatedFeature for a result to connect: gives the result itself.
  HRESULT GetOperatedFeatureFRTC(ZORISpecObject** feature);
  // GetOperatedFeature for a contribution: gives the contribution itself or, where NewAlgoInitialFeature is
  // FALSE, the result of its functional body.
  HRESULT GetOperatedFeatureInCFS(ZORISpecObject** feature);
  ZORBoolean IsAVolume(ZORBaseUnknown* element) const;
  // Whether the newer search for the makers of faces is used.
  ZORBoolean NewAlgoInitialFeature() const;
};
