// What results to connect answer when the host names their faces and edges. In main functional sets, they
// name the result of their contribution as the maker. Elsewhere the host's own class names the maker.
#pragma once

#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourFRTCAdpt : public ZOREMfResultBehaviourFMAdpt {
 public:
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidInitialFeature(ZORISpecObject_var& feature) override;
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;
};
