// Upgrade of one feature that was made by an older version of the software.
#pragma once

#include "ZORInterface.h"

class ZORUpgradeContext;

class ZORIUpgrade : public ZORInterface<ZORIUpgrade> {
 public:
  // Called when a document is opened, and when its designer asks for it: the context tells which. A failure
  // is shown to the designer, or raised as a ZORError.
  virtual void Upgrade(const ZORUpgradeContext* context) = 0;
};
using ZORIUpgrade_var = ZORHandle<ZORIUpgrade>;
