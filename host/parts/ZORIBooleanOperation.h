// Marks a boolean operation, of the host or of a combining shape.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIBooleanOperation : public ZORInterface<ZORIBooleanOperation> {
 public:
  // The operands; null when they are missing. Operations of combining shapes answer the features that made
  // the operands.
  virtual ZORISpecObject_var GetFirstOperand() = 0;
  virtual ZORISpecObject_var GetSecondOperand() = 0;
  virtual int IsActive() = 0;
};
using ZORIBooleanOperation_var = ZORHandle<ZORIBooleanOperation>;
