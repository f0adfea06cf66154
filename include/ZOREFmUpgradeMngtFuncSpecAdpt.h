// Upgrades a functional specification to the newest version of its combining shape, if its description
// accepts that version. Upgrade brings the contributions in line with the operands. UpgradeCFSLevelVersion
// also makes the elementary specifications anew.
#pragma once

#include "ZOREFmUpgradeMngtAdpt.h"

class ZOREFmUpgradeMngtFuncSpecAdpt : public ZOREFmUpgradeMngtAdpt {
 public:
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                       ZORListValZORISpecObject_var* toUpgradeList,
                       ZORListValZORISpecObject_var* notUpgradable) override;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override;
  HRESULT Upgrade(ZORBoolean& upgraded) override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;
  HRESULT PrepareForAlgorithmConfigurationUpgrade() override;
  HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) override;
  HRESULT PrepareForCFSLevelVersionUpgrade() override;
  HRESULT IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override;
  HRESULT UpgradeCFSLevelVersion(ZORBoolean& upgraded) override;

  // The feature that keeps the algorithm configuration: by default the specification itself.
  virtual HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature);

  // Gives the interval of the versions that lie in both given intervals. When there are none, `minimum` is
  // greater than `maximum`.
  HRESULT GetIntervalVersion(int minimum1, int maximum1, int minimum2, int maximum2, int& minimum,
                             int& maximum) const;
  // The versions of the combining shape that a feature accepts. The second form asks this specification
  // itself.
  HRESULT GetValidVersionInterval(ZORBaseUnknown* feature, int& minimum, int& maximum) const;
  HRESULT GetValidVersionInterval(int& minimum, int& maximum) const;
  // `valid`: whether the newest version is accepted. `same`: whether it is also the oldest version that is
  // accepted, so that there is nothing to upgrade.
  HRESULT IsValidVersionForUpgradeToBestSoFar(ZORBoolean& valid, ZORBoolean& same) const;
  HRESULT IsValidVersionForUpgradeToBestSoFar(int minimum, int maximum, ZORBoolean& valid,
                                              ZORBoolean& same) const;
};
