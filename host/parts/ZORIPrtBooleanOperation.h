// A boolean operation on solids: an operand is combined with the body so far.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORIPrtBooleanOperation : public ZORInterface<ZORIPrtBooleanOperation> {
 public:
  // Body that the operation combines (its second operand); null when held elsewhere.
  virtual ZORISpecObject_var GetOperand() = 0;
  virtual ZORBody_var GetBodyFirstOperand() = 0;
  virtual ZORBody_var GetBodySecondOperand() = 0;
  virtual ZORISpecObject_var GetFirstOperand() = 0;
  virtual ZORISpecObject_var GetSecondOperand() = 0;
  // Empties the list.
  virtual void GetImpactedFeatures(ZORBaseUnknown* first, ZORBaseUnknown* second,
                                   ZORListValZORISpecObject_var& list) = 0;
  // Appends the masters of both operands, and answers E_FAIL all the same.
  virtual HRESULT GetOperands(ZORListValZORISpecObject_var& list) = 0;
};

using ZORIPrtBooleanOperation_var = ZORHandle<ZORIPrtBooleanOperation>;
