#include "ZOREMfResultBehaviourFMAdpt.h"

#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalResultServices.h"

HRESULT ZOREMfResultBehaviourFMAdpt::HasScope(int& scope) {
  scope = 3;  // yes
  return S_OK;
}

HRESULT ZOREMfResultBehaviourFMAdpt::HasScopeFromSlave(ZORISpecObject_var, int& scope) {
  scope = 3;  // yes
  return S_OK;
}

HRESULT ZOREMfResultBehaviourFMAdpt::SearchWithAllNodes(ZORBoolean& all) {
  all = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREMfResultBehaviourFMAdpt::GetOperatedFeature(ZORISpecObject** feature) {
  if (!feature) return ArgumentError();
  *feature = nullptr;
  return ZORMfResultBehaviourAdapter::GetOperatedFeature(feature);
}

HRESULT ZOREMfResultBehaviourFMAdpt::GetValidMasterFeature(ZORISpecObject_var& feature) {
  // Where the newer search for makers isn't used, the host's class answers.
  if (!NewAlgoInitialFeature()) return ZORMfResultBehaviourAdapter::GetValidMasterFeature(feature);
  feature = TrevalonBasicServices::GetMasterFeature(GetImpl(), ZORMfMasterType_Owner);
  return feature ? S_OK : E_FAIL;
}

HRESULT ZOREMfResultBehaviourFMAdpt::GetOperatedFeatureFRTC(ZORISpecObject** feature) {
  if (!feature) return ArgumentError();
  ZORISpecObject_var own(GetImpl());
  HandOut(own, feature);
  return *feature ? S_OK : E_NOINTERFACE;
}

HRESULT ZOREMfResultBehaviourFMAdpt::GetOperatedFeatureInCFS(ZORISpecObject** feature) {
  if (!feature) return ArgumentError();
  *feature = nullptr;
  // Where the newer search for makers is used, the host's class answers.
  if (NewAlgoInitialFeature()) return ZORMfResultBehaviourAdapter::GetOperatedFeature(feature);
  return TrevalonFunctionalResultServices::GetFunctionalResult(GetImpl(), feature, "");
}

ZORBoolean ZOREMfResultBehaviourFMAdpt::IsAVolume(ZORBaseUnknown* element) const {
  return element && Says(&TrevalonBasicServices::IsAGeometricalElement, element, ZORMbiGeomElemType_Volume)
             ? TRUE
             : FALSE;
}

ZORBoolean ZOREMfResultBehaviourFMAdpt::NewAlgoInitialFeature() const {
  return TrevalonBRepServices::NewAlgoInitialFeature(GetImpl());
}
