// Share of one functional specification in a combining shape: answered by every contribution, and
// mostly asked to tell one.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;

class ZORIContribution : public ZORInterface<ZORIContribution> {
 public:
  // On a startup: new contribution, inserted in the procedural view at the given CFE; text unused.
  // E_FAIL outside part containers.
  virtual HRESULT InstanciateContribution(ZORIContribution** contribution, const ZORIContainer_var& container,
                                          ZORUnicodeString text, ZORBaseUnknown* after) = 0;
};
using ZORIContribution_var = ZORHandle<ZORIContribution>;
