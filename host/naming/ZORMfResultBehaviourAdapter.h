// Host default of ZORIMfResultBehaviour on all geometry; libraries derive from it.
#pragma once

#include "ZORExtension.h"
#include "ZORIMfResultBehaviour.h"

// Overrides in a derived class also reach GetValidInitialFeature, which makes virtual calls to
// GetValidMasterFeature and GetExposedFeature. Changing either of these can change the initial
// feature too.
class ZORMfResultBehaviourAdapter : public ZORExtension<ZORMfResultBehaviourAdapter, ZORIMfResultBehaviour> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"GeometricalElement3D"}};

  HRESULT HasScope(int& scope) override;
  HRESULT HasScopeFromSlave(const ZORISpecObject_var& slave, int& scope) override;
  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var& child, int& scope) override;
  HRESULT HasBridge(int& has) override;
  ZORUnicodeString GetKey(ZORBrpObject* node) override;
  HRESULT SearchWithAllNodes(ZORBoolean& all) override;
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidInitialFeature(ZORISpecObject_var& feature) override;
  HRESULT GetExposedFeature(ZORISpecObject_var& feature) override;
  // Fails with E_FAIL and a null feature when there is no master, where GetValidInitialFeature
  // falls back on the exposed feature.
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;
};
