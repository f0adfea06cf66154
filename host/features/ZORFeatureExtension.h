// Base of the host's extensions of features: it knows the feature that it serves.
#pragma once

#include "ZORBaseUnknown.h"

class ZORFeature;

class ZORFeatureExtension : public virtual ZORBaseUnknown {
 public:
  void SetImpl(ZORBaseUnknown* implementation) override;

 protected:
  // Null when this extension serves an object that is no feature.
  ZORFeature* Feature() const { return m_feature; }

 private:
  ZORFeature* m_feature = nullptr;
};
