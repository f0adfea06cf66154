// A boolean operation on solids: an operand is combined with the body so far.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORIPrtBooleanOperation : public ZORInterface<ZORIPrtBooleanOperation> {
 public:
  // What the operation combines with the solid so far: a body or, in a combining shape, an element or another
  // operation. Null when there is none.
  virtual ZORISpecObject_var GetOperand() = 0;
  virtual ZORBody_var GetBodyFirstOperand() = 0;
  virtual ZORBody_var GetBodySecondOperand() = 0;
  virtual ZORISpecObject_var GetFirstOperand() = 0;
  virtual ZORISpecObject_var GetSecondOperand() = 0;
  // Only empties the list: this host tells no impacted features.
  virtual void GetImpactedFeatures(ZORBaseUnknown* first, ZORBaseUnknown* second,
                                   ZORListValZORISpecObject_var& list) = 0;
  // Appends for each operand the feature that makes it or, when there is none, the operand itself. It always
  // answers E_FAIL, so look at the list only.
  virtual HRESULT GetOperands(ZORListValZORISpecObject_var& list) = 0;
};

using ZORIPrtBooleanOperation_var = ZORHandle<ZORIPrtBooleanOperation>;
