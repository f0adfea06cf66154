// What results to connect tell about the names of their faces and edges. GetValidInitialFeature gives the
// feature that counts as the maker of the faces. In a main functional set with a result, this is the result
// of the contribution. Elsewhere, the host's own class decides.
#pragma once

#include "ZOREMfResultBehaviourFMAdpt.h"

class ZOREMfResultBehaviourFRTCAdpt : public ZOREMfResultBehaviourFMAdpt {
 public:
  HRESULT GetOperatedFeature(ZORISpecObject** feature) override;
  HRESULT GetValidInitialFeature(ZORISpecObject_var& feature) override;
  HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) override;
};
