// Tells the host between which features an edge lies. Derived classes override GetIntersectedOperands_New or,
// when the answer is the same for all edges, GetIntersectedOperands.
#pragma once

#include "ZORMmrApplicativeOperandsAdap.h"

class ZOREMmrApplicativeOperandsFMAdpt : public ZORMmrApplicativeOperandsAdap {
 public:
  // Gives the same answer for all edges: that of GetIntersectedOperands.
  HRESULT GetIntersectedOperands_New(ZORListValZORISpecObject_var& first,
                                     ZORListValZORISpecObject_var& second, ZORIBRepAccess_var) override {
    return GetIntersectedOperands(first, second);
  }
};
