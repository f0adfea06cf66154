// Upgrade of an import: it takes over what a newer combining shape of its source offers. So the body of the
// source must be upgraded first, or together with that of the import. An import whose link was cut has no
// source to follow. It keeps its body from being upgraded only if it doesn't accept the newest version.
#pragma once

#include "ZOREFmUpgradeMngtFuncSpecAdpt.h"

class ZOREFmUpgradeMngtImportFuncSpecAdpt : public ZOREFmUpgradeMngtFuncSpecAdpt {
 public:
  unsigned int GenericUpgradeBehavior() const override;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                       ZORListValZORISpecObject_var* toUpgradeList,
                       ZORListValZORISpecObject_var* notUpgradable) override;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override;
  HRESULT Upgrade(ZORBoolean& upgraded) override;
  HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const override;
  HRESULT IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) override;
  HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const override;
  HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) override;

 private:
  HRESULT PrepareForAlgorithmConfigurationUpgrade() override;
  bool HasNothingToFollow(const ZORISpecObject_var& source) const;
};
