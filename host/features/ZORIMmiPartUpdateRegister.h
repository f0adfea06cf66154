// Registers features that the update of the part takes in, though they lie outside of the part's tree. The
// document is saved with the list of them.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiPartUpdateRegister : public ZORInterface<ZORIMmiPartUpdateRegister> {
 public:
  // Whether the update of the part takes in this feature even if nothing needs it.
  virtual ZORBoolean IsRegistered(ZORISpecObject* feature) = 0;
  virtual HRESULT Register(ZORISpecObject* feature) = 0;
};

using ZORIMmiPartUpdateRegister_var = ZORHandle<ZORIMmiPartUpdateRegister>;
