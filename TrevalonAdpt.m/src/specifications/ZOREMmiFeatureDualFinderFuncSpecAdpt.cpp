#include "ZOREMmiFeatureDualFinderFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "TrevalonBRepServices.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

HRESULT ZOREMmiFeatureDualFinderFuncSpecAdpt::GetDualFeature(const ZORIMmiMechanicalFeature_var& feature,
                                                             ZORIMmiMechanicalFeature_var& dual) {
  dual = nullptr;
  if (!feature) return ArgumentError();
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0, status = 0;
  ZORMfAlgoConfigServices::ReadConfigurationInfos(GetImpl(), configuration.Receive(), toStore, status);
  ZORBaseUnknown_var found;
  const HRESULT code =
      TrevalonBRepServices::GetDualFeature(GetImpl(), configuration, feature, &found.Receive());
  if (Failed(code)) return E_FAIL;
  dual = found;
  return dual ? code : E_FAIL;
}

// Whether the feature is a result to connect of a specification, or of a piece of an import. In spite of the
// name, this has nothing to do with the bridge that remembers what a result was copied from.
HRESULT ZOREMmiFeatureDualFinderFuncSpecAdpt::HasABridgeFeature(const ZORIMmiMechanicalFeature_var& feature,
                                                                ZORBoolean& has) {
  has = FALSE;
  return feature ? TrevalonBRepServices::HasABridgeFeature(GetImpl(), feature, has) : ArgumentError();
}
