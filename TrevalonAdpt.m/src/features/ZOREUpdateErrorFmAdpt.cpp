#include "ZOREUpdateErrorFmAdpt.h"

#include "FeatureSet.h"
#include "TrevalonErrorServices.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"

namespace {

ZORListValZORISpecObject_var SickFeaturesOf(ZORBaseUnknown* feature) {
  ZORListValZORISpecObject_var sick;
  ZORMbiErrorServices::GetSickFeaturesWithTopoError(feature, sick);
  return sick;
}

// Calls a step on the features that an error names as its cause (the sick ones). The step does the same for
// the errors of these features, with a new object of this class. So that no feature is visited twice, the
// first object remembers for all later ones which features were met.
class Walk {
 public:
  Walk() : m_isFirst(!s_met) {
    if (m_isFirst) s_met = &m_met;
  }
  ~Walk() {
    if (m_isFirst) s_met = nullptr;
  }
  Walk(const Walk&) = delete;
  Walk& operator=(const Walk&) = delete;

  void ThroughSickFeatures(ZORBaseUnknown* feature, void (ZORIUpdateError::*step)()) {
    s_met->Add(feature);
    for (const ZORISpecObject_var& sick : SickFeaturesOf(feature)) {
      const ZORIUpdateError_var carrier(sick);
      if (carrier && s_met->Add(sick)) (*carrier.*step)();
    }
  }

 private:
  static thread_local FeatureSet* s_met;
  const bool m_isFirst;
  FeatureSet m_met;
};
thread_local FeatureSet* Walk::s_met = nullptr;

}  // namespace

void ZOREUpdateErrorFmAdpt::BuildErrorRep() {
  Walk().ThroughSickFeatures(this, &ZORIUpdateError::BuildErrorRep);
}

void ZOREUpdateErrorFmAdpt::UnreferenceErrorRep() {
  Walk().ThroughSickFeatures(this, &ZORIUpdateError::UnreferenceErrorRep);
}

void ZOREUpdateErrorFmAdpt::UnsetUpdateError() {
  for (const ZORISpecObject_var& sick : SickFeaturesOf(this)) {
    if (sick) UnsetUpdateErrorXUM(sick);
  }
  UnsetUpdateErrorXUM(this);
  ZORMfUpdateError::UnsetUpdateError();
}

HRESULT ZOREUpdateErrorFmAdpt::UnsetUpdateErrorXUM(ZORBaseUnknown* feature) {
  return TrevalonErrorServices::UnsetUpdateErrorXUM(feature);
}
