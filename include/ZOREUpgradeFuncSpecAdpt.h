// The host's upgrade of functional specifications: the designer's upgrade runs all steps of
// ZORIFmUpgradeMngt.
#pragma once

#include "ZOREUpgradeFmAdpt.h"

class ZOREUpgradeFuncSpecAdpt : public ZOREUpgradeFmAdpt {
 public:
  HRESULT UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error) override;
  ZORError* GetDefaultUpgradeError() const override;
};
