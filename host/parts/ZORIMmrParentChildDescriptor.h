// Which attributes of a feature don't count when the host lists the feature's parents.
#pragma once

#include "ZORISpecAttrKey.h"

class ZORIMmrParentChildDescriptor : public ZORInterface<ZORIMmrParentChildDescriptor> {
 public:
  // Returns non-zero when the features in this attribute don't count as parents.
  virtual int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) = 0;
};
using ZORIMmrParentChildDescriptor_var = ZORHandle<ZORIMmrParentChildDescriptor>;
