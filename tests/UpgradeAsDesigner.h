// Upgrades a feature as if its designer asked for it.
#pragma once

#include "ZORFMUpgradeContext.h"
#include "ZORISpecObject.h"
#include "ZORIUpgrade.h"

inline void UpgradeAsDesigner(const ZORISpecObject_var& feature) {
  ZORFMUpgradeContext context;
  context.SetUpgradeControl(2);  // the designer asks for the upgrade
  ZORIUpgrade_var(feature)->Upgrade(&context);
}
