// Lets the update of the part take in features that it would otherwise leave out, such as root sets. The
// document is saved with the list of these features.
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
