/*
 * Answers what a build asks around its actual work, by way of the feature's graph, its algorithm
 * configuration or the fast run context, and keeps no state between calls.
 */
#include "BuildSteps.h"

#include "ZORBrpGraph.h"
#include "ZORContextForFastRun.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIBuild.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"

HRESULT CheckReportPossible(ZORBaseUnknown* feature) {
  if (!feature) return E_INVALIDARG;
  return ZORBrpGraph::Of(feature) ? S_OK : E_FAIL;
}

short LevelOfModification(ZORBaseUnknown* feature, const ZORSoftwareModification& modification) {
  ZORBaseUnknown_var holder = feature;
  if (const ZORIBuild_var build{feature}) build->GetFeatureWithConfigAttribute(&holder.Receive());
  const ZORIAlgorithmConfiguration_var access(holder);
  ZORSoftwareConfiguration_var configuration;
  int isNew = 1;
  if (access) access->GetConfiguration(configuration.Receive(), isNew);
  if (!configuration) return modification.GetCurrentLevel();
  // A new configuration must take in the modification before it is asked for the level. One that
  // isn't new is asked as it stands, so that the feature keeps the level it was built with.
  if (isNew) configuration->AddModification(modification);
  return configuration->GetModificationLevel(modification);
}

HRESULT RefuseFastRun(ZORContextForFastRun* context, ZORUnicodeString* message) {
  const ZORUnicodeString reason = "Fast run not activated";
  if (context) context->SetStatusImpossible(reason);
  if (message) *message = reason;
  return S_OK;
}
