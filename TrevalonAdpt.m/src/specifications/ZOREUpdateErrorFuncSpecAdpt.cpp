#include "ZOREUpdateErrorFuncSpecAdpt.h"

#include "TrevalonContributionServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFRTCServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORISpecObject.h"

namespace {

// Appends the features inside the specification that make its results. A result may have no such feature.
HRESULT AppendGenerators(const ZORIFmFuncSpecWithInternal& specification, ZORBaseUnknown* feature,
                         ZORListValZORISpecObject_var& generators) {
  ZORListValZORISpecObject_var frtcs;
  if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(feature, frtcs, nullptr, nullptr, nullptr,
                                                                    ZORFmManageContribution_All))) {
    return E_FAIL;
  }
  for (const ZORISpecObject_var& frtc : frtcs) {
    ZORISpecObject_var generator;
    if (frtc) specification.GetInternalGeneratorFeature(frtc, &generator.Receive());
    if (generator) generators.Append(generator);
  }
  return S_OK;
}

}  // namespace

// Lists the features whose errors appear and disappear in the 3D view together with those of the
// specification.
HRESULT ZOREUpdateErrorFuncSpecAdpt::GetAllImpactedFeaturesForRepGestion(
    ZORListValZORISpecObject_var& features) const {
  ZORBaseUnknown* const specification = GetImpl();
  ZORListValZORISpecObject_var contributions;
  if (Failed(
          TrevalonContributionServices::GetAllContributions(specification, contributions, ZORFmSearch_Std))) {
    return E_FAIL;
  }
  features.Append(contributions);
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  const HRESULT code = withInternal ? AppendGenerators(*withInternal, specification, features) : S_OK;
  features.RemoveDuplicates();
  return code;
}

// Lists the features that lose their errors together with the specification: those of
// GetAllImpactedFeaturesForRepGestion, and the elements on which its error may be repeated.
HRESULT ZOREUpdateErrorFuncSpecAdpt::GetAllImpactedFeaturesForUnset(
    ZORListValZORISpecObject_var& features) const {
  if (Failed(GetAllImpactedFeaturesForRepGestion(features))) return E_FAIL;
  const HRESULT code = TrevalonErrorServices::GetFuncElemsForDupliUdateError(GetImpl(), features);
  features.RemoveDuplicates();
  return code;
}

void ZOREUpdateErrorFuncSpecAdpt::BuildErrorRep() {
  ForEachImpacted(&ZORIUpdateError::BuildErrorRep);
  ZOREUpdateErrorFmGeomAdpt::BuildErrorRep();
}

void ZOREUpdateErrorFuncSpecAdpt::UnreferenceErrorRep() {
  ForEachImpacted(&ZORIUpdateError::UnreferenceErrorRep);
  ZOREUpdateErrorFmGeomAdpt::UnreferenceErrorRep();
}

void ZOREUpdateErrorFuncSpecAdpt::ForEachImpacted(void (ZORIUpdateError::*step)()) {
  ZORListValZORISpecObject_var features;
  if (Failed(GetAllImpactedFeaturesForRepGestion(features))) return;
  for (const ZORISpecObject_var& feature : features) {
    const ZORIUpdateError_var carrier(feature);
    if (carrier && !IsEqual(feature)) (*carrier.*step)();
  }
}

void ZOREUpdateErrorFuncSpecAdpt::UnsetUpdateError() {
  ZORListValZORISpecObject_var features;
  if (Succeeded(GetAllImpactedFeaturesForUnset(features))) {
    for (const ZORISpecObject_var& feature : features) {
      if (feature && !IsEqual(feature)) UnsetUpdateErrorXUM(feature);
    }
  }
  ZOREUpdateErrorFmGeomAdpt::UnsetUpdateError();
}
