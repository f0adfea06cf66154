// The host's upgrade of functional specifications. When the designer asks for it, GenericUpgrade of their
// ZORIFmUpgradeMngt does the work.
#pragma once

#include "ZOREUpgradeFmAdpt.h"

class ZOREUpgradeFuncSpecAdpt : public ZOREUpgradeFmAdpt {
 public:
  HRESULT UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error) override;
  ZORError* GetDefaultUpgradeError() const override;
};
