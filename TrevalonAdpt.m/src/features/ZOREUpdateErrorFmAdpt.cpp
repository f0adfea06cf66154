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

// The error of a feature names the features that caused it (the sick ones). This class calls a function on
// each of them. Inside such a call, another object of this class may follow the error of the sick feature.
// All these objects know which features were met, so the calls end even when features blame each other.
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
