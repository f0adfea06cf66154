// Features that the update of the part takes in, though no link of quality sp_IN reaches them; kept with the
// document.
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
