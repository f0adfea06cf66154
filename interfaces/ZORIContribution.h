// A contribution: it brings the result of a specification into an element (CFE). Often asked for only to find
// out whether a feature is a contribution.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;

class ZORIContribution : public ZORInterface<ZORIContribution> {
 public:
  // Called on a startup: makes a contribution from it, and inserts the contribution into `after`, an element
  // (CFE). `text` isn't used. E_FAIL when the container isn't that of a part.
  virtual HRESULT InstanciateContribution(ZORIContribution** contribution, const ZORIContainer_var& container,
                                          ZORUnicodeString text, ZORBaseUnknown* after) = 0;
};
using ZORIContribution_var = ZORHandle<ZORIContribution>;
