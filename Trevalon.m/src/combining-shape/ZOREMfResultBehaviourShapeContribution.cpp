// Tells which feature is shown in the place of a contribution. Normally, this is the contribution itself.
// When FM_CORRECTION_INITIALFEATURE is on and NewAlgoInitialFeature says yes, it is the result to connect
// that the contribution brings.
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFRTCServices.h"
#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourShapeContribution
    : public ZORExtension<ZOREMfResultBehaviourShapeContribution, ZOREMfResultBehaviourFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};

  HRESULT GetOperatedFeature(ZORISpecObject** feature) override { return GetOperatedFeatureInCFS(feature); }
  HRESULT GetExposedFeature(ZORISpecObject_var& feature) override {
    if (!NewAlgoInitialFeature() || !TrevalonDynamicFlagsServices::CorrectionInitialFeatureForDebug()) {
      return ZOREMfResultBehaviourFMAdpt::GetExposedFeature(feature);
    }
    unsigned int status = 0;
    TrevalonFRTCServices::GetFunctionalResultToConnect(GetImpl(), &feature.Receive(), status, FALSE);
    return feature ? S_OK : E_FAIL;
  }
  // Searches also take the faces that the contribution left as they were.
  HRESULT SearchWithAllNodes(ZORBoolean& all) override {
    all = TRUE;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourShapeContribution)
