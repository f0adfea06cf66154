// Host base of ZORIMmrParentChildDescriptor: each attribute counts.
#pragma once

#include "ZORIMmrParentChildDescriptor.h"

class ZORMmrParentChildDescriptorAdapter : public ZORIMmrParentChildDescriptor {
 public:
  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var&) override { return 0; }
};
