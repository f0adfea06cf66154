// What isn't a parent of a functional element: combining shapes and what lies in them. A specification that
// only keeps an application's defaults has no parents at all.
#pragma once

#include "ZORMmrParentChildDescriptorAdapter.h"

class ZOREParentChildDescriptorFMAdpt : public ZORMmrParentChildDescriptorAdapter {
 public:
  int IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) override;
};
