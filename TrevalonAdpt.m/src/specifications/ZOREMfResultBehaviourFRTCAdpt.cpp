#include "ZOREMfResultBehaviourFRTCAdpt.h"

#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"

HRESULT ZOREMfResultBehaviourFRTCAdpt::GetOperatedFeature(ZORISpecObject** feature) {
  // In main functional sets the host's class answers, elsewhere the library's. Both name the result to
  // connect itself.
  return NewAlgoInitialFeature() ? ZOREMfResultBehaviourFMAdpt::GetOperatedFeature(feature)
                                 : GetOperatedFeatureFRTC(feature);
}

HRESULT ZOREMfResultBehaviourFRTCAdpt::GetValidInitialFeature(ZORISpecObject_var& feature) {
  feature = nullptr;
  if (!NewAlgoInitialFeature()) return ZOREMfResultBehaviourFMAdpt::GetValidInitialFeature(feature);
  // The host is told that the faces were made by the result of the contribution.
  ZORISpecObject_var contribution;
  TrevalonContributionServices::GetContribution(GetImpl(), "", &contribution.Receive());
  if (contribution) feature = TrevalonBasicServices::GetResultOut(contribution, TRUE);
  return feature ? S_OK : E_FAIL;
}

HRESULT ZOREMfResultBehaviourFRTCAdpt::GetValidMasterFeature(ZORISpecObject_var& feature) {
  feature = nullptr;
  if (!NewAlgoInitialFeature()) return ZOREMfResultBehaviourFMAdpt::GetValidMasterFeature(feature);
  feature = TrevalonBasicServices::GetMasterFeature(GetImpl(), ZORMfMasterType_InitialOwner);
  return feature ? S_OK : E_FAIL;
}
