// Tells from which features a result was built. This host never asks.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIAncestry : public ZORInterface<ZORIAncestry> {
 public:
  virtual HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const = 0;
};
using ZORIAncestry_var = ZORHandle<ZORIAncestry>;
