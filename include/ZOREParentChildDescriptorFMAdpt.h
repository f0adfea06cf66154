// What isn't a parent of a functional element: combining shapes, which only serve it.
#pragma once

#include "ZORMmrParentChildDescriptorAdapter.h"

class ZOREParentChildDescriptorFMAdpt : public ZORMmrParentChildDescriptorAdapter {
 public:
  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) override;
};
