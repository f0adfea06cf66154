/*
 * Chooses between the inherited answers and those of the newer lookup, with NewAlgoInitialFeature
 * as the switch. When it is true, the initial and master features are looked up from GetImpl();
 * when false, the base class gives them. GetOperatedFeature uses the switch the other way round.
 */
#include "ZOREMfResultBehaviourFRTCAdpt.h"

#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"

HRESULT ZOREMfResultBehaviourFRTCAdpt::GetOperatedFeature(ZORISpecObject** feature) {
  // Both calls give the result to connect itself.
  return NewAlgoInitialFeature() ? ZOREMfResultBehaviourFMAdpt::GetOperatedFeature(feature)
                                 : GetOperatedFeatureFRTC(feature);
}

HRESULT ZOREMfResultBehaviourFRTCAdpt::GetValidInitialFeature(ZORISpecObject_var& feature) {
  // Cleared first, so that a lookup that finds nothing ends in E_FAIL instead of passing off the
  // caller's old value as found.
  feature = nullptr;
  if (!NewAlgoInitialFeature()) return ZOREMfResultBehaviourFMAdpt::GetValidInitialFeature(feature);
  // The result of the contribution counts as the maker of the faces.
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
