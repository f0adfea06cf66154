// Host base of ZORIMmrParentChildDescriptor. By default no attribute is ignored.
#pragma once

#include "ZORIMmrParentChildDescriptor.h"

class ZORMmrParentChildDescriptorAdapter : public ZORIMmrParentChildDescriptor {
 public:
  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var&) override { return 0; }
};
