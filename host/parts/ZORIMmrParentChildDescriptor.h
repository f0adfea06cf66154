// Which attributes of a feature don't count when the host tells parents and children.
#pragma once

#include "ZORISpecAttrKey.h"

class ZORIMmrParentChildDescriptor : public ZORInterface<ZORIMmrParentChildDescriptor> {
 public:
  // Not 0: what the attribute holds is no parent.
  virtual int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) = 0;
};
using ZORIMmrParentChildDescriptor_var = ZORHandle<ZORIMmrParentChildDescriptor>;
