// Upgrade of a specification, an import or a combining shape that was made at an older level.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORUpgradeContext;

class ZORIFmUpgradeMngt : public ZORInterface<ZORIFmUpgradeMngt> {
 public:
  // Tells which steps of an upgrade the element supports, in bits of ZORMbiGenericUpgradeBehavior; by default
  // none.
  virtual unsigned int GenericUpgradeBehavior() const = 0;
  // Runs those steps in `mask` that the element supports. ZORMbiGenericUpgradeBehavior_All and
  // _ForceCFSLevelVersion upgrade the version in any case. The caller owns the error. `context` and `error`
  // may be null.
  virtual HRESULT GenericUpgrade(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error,
                                 unsigned int mask) = 0;
  // Does what the form above does, without a context.
  virtual HRESULT GenericUpgrade(ZORBoolean& upgraded, ZORError** error, unsigned int mask) = 0;
  // Tells in `upgraded` whether all steps in `mask` are done. Don't read the answer from the code: it is
  // S_FALSE as soon as one step is done, and S_OK when none is.
  virtual HRESULT IsGenericUpgraded(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // Answered by combining shapes only. Appends the specifications that need the upgrade, and those that
  // refuse it. With `all` FALSE, the search ends at the first refusal; and if the combining shape has an
  // older version, both answers are FALSE in any case, so that only the lists tell something.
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
  // Tells whether the element has the newest version of its combining shape. E_NOTIMPL means no, as for the
  // two other IsUpgraded... questions below.
  virtual HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const = 0;
  // Tells whether the algorithms of the element can be upgraded; by default TRUE.
  virtual HRESULT IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) = 0;
  // Starts the upgrade of the algorithms and marks features not up to date; E_NOTIMPL is no failure.
  virtual HRESULT PrepareForAlgorithmConfigurationUpgrade() = 0;
  // Upgrades data of the application for the new algorithms. The default is E_NOTIMPL.
  virtual HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) = 0;
  // Whether the algorithms that the mask asks about are upgraded.
  virtual HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const = 0;
  // Tells whether features inside the element can be upgraded. The default is E_NOTIMPL, which leaves
  // `upgradable` as it was.
  virtual HRESULT IsInternalSpecsUpgradable(ZORBoolean& upgradable) = 0;
  // Upgrades the features inside the element. The default is E_NOTIMPL.
  virtual HRESULT UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) = 0;
  // Whether a combining shape has no old boolean operation left.
  virtual HRESULT IsUpgradedInternalSpecs(ZORBoolean& upgraded) const = 0;
  // Called before the element gets a newer version. Marks contributions to be built again, or makes the
  // elementary specifications anew.
  virtual HRESULT PrepareForCFSLevelVersionUpgrade() = 0;
  // Calls IsUpgradable; an error that is raised there becomes a failure.
  virtual HRESULT IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) = 0;
  // Calls PrepareForCFSLevelVersionUpgrade, then Upgrade; an error that is raised there becomes a failure.
  virtual HRESULT UpgradeCFSLevelVersion(ZORBoolean& upgraded) = 0;
};
using ZORIFmUpgradeMngt_var = ZORHandle<ZORIFmUpgradeMngt>;
