// What isn't a parent of a functional element: combining shapes, which only serve it. A default specification
// has no parents at all.
#pragma once

#include "ZORMmrParentChildDescriptorAdapter.h"

class ZOREParentChildDescriptorFMAdpt : public ZORMmrParentChildDescriptorAdapter {
 public:
  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) override;
};
