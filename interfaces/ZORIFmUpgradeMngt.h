// Upgrade of a specification, an import or a combining shape that was made at an older level.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORUpgradeContext;

class ZORIFmUpgradeMngt : public ZORInterface<ZORIFmUpgradeMngt> {
 public:
  // Tells which steps of an upgrade the element supports, in bits of ZORMbiGenericUpgradeBehavior: by default
  // none, for imports those of the version and of the algorithms.
  virtual unsigned int GenericUpgradeBehavior() const = 0;
  // Runs those steps in `mask` that the element supports; ZORMbiGenericUpgradeBehavior_All means all steps.
  // With _All or _ForceCFSLevelVersion, the version is upgraded even if the element doesn't support this
  // step. The caller owns the error, which is only set after a failure. `context` and `error` may be null.
  virtual HRESULT GenericUpgrade(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error,
                                 unsigned int mask) = 0;
  // Does what the form above does, without a context.
  virtual HRESULT GenericUpgrade(ZORBoolean& upgraded, ZORError** error, unsigned int mask) = 0;
  // Tells in `upgraded` whether the steps in `mask` that the element supports are done. The returned code
  // doesn't tell it: it is S_FALSE even when all are done. Name each step in `mask`:
  // ZORMbiGenericUpgradeBehavior_All stands for none here.
  virtual HRESULT IsGenericUpgraded(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // Answered by combining shapes only. Appends the specifications that need the upgrade, and those that can't
  // be upgraded. With `all` FALSE, the search may end early. Then read only the lists: `upgradable` and
  // `toUpgrade` tell nothing.
  virtual HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                               ZORListValZORISpecObject_var* toUpgradeList,
                               ZORListValZORISpecObject_var* notUpgradable) = 0;
  // Whether the element can be upgraded and, if so, whether Upgrade is to be called for it. Most
  // specifications want this call even when they are up to date.
  virtual HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) = 0;
  // Upgrades the element to a newer CFS version.
  virtual HRESULT Upgrade(ZORBoolean& upgraded) = 0;
  // Called after a successful build: ends the upgrade of the algorithm configuration, if one was started. The
  // pointer may be null.
  virtual HRESULT CheckAlgorithmConfiguration(ZORError** error) = 0;
  // Tells whether the version counts as upgraded. E_NOTIMPL means no, as for the two other IsUpgraded...
  // questions below.
  virtual HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const = 0;
  // Tells whether the algorithms of the element can be upgraded; by default TRUE.
  virtual HRESULT IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) = 0;
  // Starts the upgrade of the algorithms and marks features not up to date; E_NOTIMPL is no failure.
  virtual HRESULT PrepareForAlgorithmConfigurationUpgrade() = 0;
  // Upgrades data of the application for the new algorithms. The default is E_NOTIMPL.
  virtual HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) = 0;
  // Tells whether the algorithms of the element are upgraded.
  virtual HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // Tells whether features inside the element can be upgraded. The default is E_NOTIMPL, which leaves
  // `upgradable` as it was.
  virtual HRESULT IsInternalSpecsUpgradable(ZORBoolean& upgradable) = 0;
  // Upgrades the features inside the element. The default is E_NOTIMPL.
  virtual HRESULT UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) = 0;
  // Whether a combining shape has no old boolean operation left.
  virtual HRESULT IsUpgradedInternalSpecs(ZORBoolean& upgraded) const = 0;
  // UpgradeCFSLevelVersion calls this first. A combining shape has its contributions built again, a
  // specification makes its elementary specifications anew.
  virtual HRESULT PrepareForCFSLevelVersionUpgrade() = 0;
  // Calls IsUpgradable, for a specification also on its elementary ones. A raised error becomes a failure.
  virtual HRESULT IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) = 0;
  // Calls PrepareForCFSLevelVersionUpgrade, then Upgrade; for a specification, also Upgrade of its elementary
  // ones. An error that Upgrade raises becomes a failure.
  virtual HRESULT UpgradeCFSLevelVersion(ZORBoolean& upgraded) = 0;
};
using ZORIFmUpgradeMngt_var = ZORHandle<ZORIFmUpgradeMngt>;
