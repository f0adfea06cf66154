// Features behind a result, for the host's tree and selection.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIAncestry : public ZORInterface<ZORIAncestry> {
 public:
  virtual HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const = 0;
};
using ZORIAncestry_var = ZORHandle<ZORIAncestry>;
