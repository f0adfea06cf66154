// Tells the operands of a combining shape. Applications register a class for their type of combining shape;
// this class is asked on the combining shape or on its startup.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFSDescription : public ZORInterface<ZORICFSDescription> {
 public:
  // Lists the operands of the combining shape's version, and newer operands for which the combining shape has
  // an element already.
  virtual HRESULT ListOperands(ZORListValZORUnicodeString& operands) = 0;
};
using ZORICFSDescription_var = ZORHandle<ZORICFSDescription>;
