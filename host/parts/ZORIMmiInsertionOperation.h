// The caller starts this operation before an insertion into the tree of a part, and ends it afterwards.
#pragma once

#include "ZORInterface.h"

class ZORIMmiInsertionOperation : public ZORInterface<ZORIMmiInsertionOperation> {
 public:
  virtual HRESULT Start() = 0;
  virtual HRESULT End() = 0;
};
using ZORIMmiInsertionOperation_var = ZORHandle<ZORIMmiInsertionOperation>;
