// Upgrade of a specification, an import or a combining shape that was made at an older level.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORUpgradeContext;

class ZORIFmUpgradeMngt : public ZORInterface<ZORIFmUpgradeMngt> {
 public:
  // ZORMbiGenericUpgradeBehavior_ mask of the supported steps; 0 by default.
  virtual unsigned int GenericUpgradeBehavior() const = 0;
  // Runs the asked and supported steps; S_OK or E_FAIL. The error belongs to the caller; context and
  // error pointer may be null.
  virtual HRESULT GenericUpgrade(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error,
                                 unsigned int mask) = 0;
  // The same with a null context.
  virtual HRESULT GenericUpgrade(ZORBoolean& upgraded, ZORError** error, unsigned int mask) = 0;
  // The flag is the answer; S_FALSE when at least one step is upgraded, else S_OK.
  virtual HRESULT IsGenericUpgraded(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // For a combining shape, others fail; appends to the lists given. With all FALSE it stops at the
  // first refusal and both flags stay FALSE.
  virtual HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                               ZORListValZORISpecObject_var* toUpgradeList,
                               ZORListValZORISpecObject_var* notUpgradable) = 0;
  // Whether the element can be upgraded, and needs it. Upgrade runs only when both are TRUE.
  virtual HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) = 0;
  // Upgrades the element to the newest CFS version.
  virtual HRESULT Upgrade(ZORBoolean& upgraded) = 0;
  // Called after a build: ends a started upgrade of the algorithm configuration. S_OK when none was
  // started. The pointer may be null.
  virtual HRESULT CheckAlgorithmConfiguration(ZORError** error) = 0;
  // E_NOTIMPL means no, here and in the next two IsUpgraded questions.
  virtual HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const = 0;
  // Default TRUE.
  virtual HRESULT IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) = 0;
  // Starts the upgrade of the algorithms and marks features not up to date; E_NOTIMPL is no failure.
  virtual HRESULT PrepareForAlgorithmConfigurationUpgrade() = 0;
  // Upgrades application data; default E_NOTIMPL.
  virtual HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) = 0;
  // Whether the algorithms that the mask asks about are upgraded.
  virtual HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // Default E_NOTIMPL, flag untouched.
  virtual HRESULT IsInternalSpecsUpgradable(ZORBoolean& upgradable) = 0;
  // Default E_NOTIMPL.
  virtual HRESULT UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) = 0;
  // Whether a combining shape has no old boolean operation left.
  virtual HRESULT IsUpgradedInternalSpecs(ZORBoolean& upgraded) const = 0;
  // Marks contributions for rebuild, or makes the elementary specifications anew.
  virtual HRESULT PrepareForCFSLevelVersionUpgrade() = 0;
  // IsUpgradable with raised errors caught.
  virtual HRESULT IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) = 0;
  // Preparation, then Upgrade with raised errors caught.
  virtual HRESULT UpgradeCFSLevelVersion(ZORBoolean& upgraded) = 0;
};
using ZORIFmUpgradeMngt_var = ZORHandle<ZORIFmUpgradeMngt>;
