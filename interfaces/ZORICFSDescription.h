// Tells the operands of a combining shape. Applications register a class for their type of combining shape;
// it is asked on the feature or its startup.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFSDescription : public ZORInterface<ZORICFSDescription> {
 public:
  // Lists the operands that the combining shape has in its version. E_FAIL when the version can't be read.
  virtual HRESULT ListOperands(ZORListValZORUnicodeString& operands) = 0;
};
using ZORICFSDescription_var = ZORHandle<ZORICFSDescription>;
