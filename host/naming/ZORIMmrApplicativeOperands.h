// Tells between which features an edge lies. When a picked edge is kept as an edge between two groups of
// features (ZORIMfIntersectionEdge), the host asks the functional result on which it was picked. If that
// fails or leaves a group empty, it takes what ZORIBRepAccess::GetInitialFeature gives for the two faces.
#pragma once

#include "ZORIBRepAccess.h"

class ZORIMmrApplicativeOperands : public ZORInterface<ZORIMmrApplicativeOperands> {
 public:
  virtual HRESULT GetEffectiveFeaturesToCompute(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT GetFeatureResolutionMode(int& mode) = 0;
  virtual HRESULT GetIntersectedOperands_V4(ZORListValZORISpecObject_var& first,
                                            ZORListValZORISpecObject_var& second) = 0;
  virtual HRESULT GetIntersectedOperands_BRF(ZORListValZORISpecObject_var& first,
                                             ZORListValZORISpecObject_var& second) = 0;
  // Lists the specifications on each side of the edge. This is the only operation that the host calls.
  virtual HRESULT GetIntersectedOperands_New(ZORListValZORISpecObject_var& first,
                                             ZORListValZORISpecObject_var& second,
                                             ZORIBRepAccess_var edge) = 0;
  virtual HRESULT GetOperandsToCompute(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT GetAllDirectBuildingOperands(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT GetIntersectedOperands(ZORListValZORISpecObject_var& first,
                                         ZORListValZORISpecObject_var& second) = 0;
};
using ZORIMmrApplicativeOperands_var = ZORHandle<ZORIMmrApplicativeOperands>;
