// Upgrade of an element that was made at an older level: of its combining shape's version, of the features
// inside it, and of the algorithms that it is built with. GenericUpgrade runs these steps; derived classes
// tell which ones they support, and what each does. When a step returns a failure, the others are taken all
// the same, and the answer is E_FAIL.
#pragma once

#include "ZORIFmUpgradeMngt.h"

class ZOREFmUpgradeMngtAdpt : public ZORIFmUpgradeMngt {
 public:
  unsigned int GenericUpgradeBehavior() const override;
  HRESULT GenericUpgrade(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error,
                         unsigned int mask) override;
  HRESULT GenericUpgrade(ZORBoolean& upgraded, ZORError** error, unsigned int mask) override;
  HRESULT IsGenericUpgraded(ZORBoolean& upgraded, unsigned int mask) const override;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                       ZORListValZORISpecObject_var* toUpgradeList,
                       ZORListValZORISpecObject_var* notUpgradable) override;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override;
  HRESULT Upgrade(ZORBoolean& upgraded) override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;
  HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const override;
  HRESULT IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) override;
  HRESULT PrepareForAlgorithmConfigurationUpgrade() override;
  HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) override;
  HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const override;
  HRESULT IsInternalSpecsUpgradable(ZORBoolean& upgradable) override;
  HRESULT UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) override;
  HRESULT IsUpgradedInternalSpecs(ZORBoolean& upgraded) const override;
  HRESULT PrepareForCFSLevelVersionUpgrade() override;
  HRESULT IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override;
  HRESULT UpgradeCFSLevelVersion(ZORBoolean& upgraded) override;

  // The newest version of the element's type of combining shape; -1 when the element has no such type.
  int GetBestSoFarCFSVersion() const;
  ZORBoolean IsBestSoFarCFSVersion() const;
  // Writes the newest version as the element's own.
  HRESULT MarkBestSoFarCFSVersion();
};
