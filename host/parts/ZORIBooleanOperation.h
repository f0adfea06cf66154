// Marks a boolean operation on solids, of the host or of a combining shape.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIBooleanOperation : public ZORInterface<ZORIBooleanOperation> {
 public:
  // The operands or, for operations of combining shapes, the features that made the operands. Null when there
  // is no such feature.
  virtual ZORISpecObject_var GetFirstOperand() = 0;
  virtual ZORISpecObject_var GetSecondOperand() = 0;
  virtual int IsActive() = 0;
};
using ZORIBooleanOperation_var = ZORHandle<ZORIBooleanOperation>;
