// Upgrade of one feature that was made by an older version of the software.
#pragma once

#include "ZORInterface.h"

class ZORUpgradeContext;

class ZORIUpgrade : public ZORInterface<ZORIUpgrade> {
 public:
  // Called when a document is opened, and when its designer asks for it: the context tells which. Raises a
  // ZORError when it fails.
  virtual void Upgrade(const ZORUpgradeContext* context) = 0;
};
using ZORIUpgrade_var = ZORHandle<ZORIUpgrade>;
