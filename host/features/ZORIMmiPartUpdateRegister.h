// Registers features that the update of the part takes in, though no attribute of quality sp_IN leads to
// them. The document is saved with this list.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiPartUpdateRegister : public ZORInterface<ZORIMmiPartUpdateRegister> {
 public:
  // Whether the part already updates this feature by itself.
  virtual ZORBoolean IsRegistered(ZORISpecObject* feature) = 0;
  virtual HRESULT Register(ZORISpecObject* feature) = 0;
};

using ZORIMmiPartUpdateRegister_var = ZORHandle<ZORIMmiPartUpdateRegister>;
