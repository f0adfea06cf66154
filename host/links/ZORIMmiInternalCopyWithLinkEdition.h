// Gives a copy with link another source.
#pragma once

#include "ZORInterface.h"

class ZORIMmiInternalCopyWithLinkEdition : public ZORInterface<ZORIMmiInternalCopyWithLinkEdition> {
 public:
  virtual HRESULT ReplaceInput(const ZORBaseUnknown_var& element, ZORBoolean flag) = 0;
};

using ZORIMmiInternalCopyWithLinkEdition_var = ZORHandle<ZORIMmiInternalCopyWithLinkEdition>;
