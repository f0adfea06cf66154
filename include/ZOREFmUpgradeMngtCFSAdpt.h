// Upgrade of a combining shape to the newest version of its type. All specifications that contribute to it
// must be able to follow, and are upgraded with it.
//
// Boolean operations that an older software made can be replaced, too, but no upgrade does so by itself. To
// replace them, an application derives from this class, makes the new operations in
// UpgradeNewCFSBooleanFastRun, and calls UpgradeAllCFSBoolean.
#pragma once

#include "ZOREFmUpgradeMngtAdpt.h"
#include "ZORExtension.h"
#include "ZORMbiBooleanOperationType.h"

class ZORSoftwareConfiguration;

class ZOREFmUpgradeMngtCFSAdpt : public ZORExtension<ZOREFmUpgradeMngtCFSAdpt, ZOREFmUpgradeMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUpgradeMngt::MetaObject, {"PrtCFS"}};

  using ZOREFmUpgradeMngtAdpt::IsUpgradable;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                       ZORListValZORISpecObject_var* toUpgradeList,
                       ZORListValZORISpecObject_var* notUpgradable) override;
  HRESULT Upgrade(ZORBoolean& upgraded) override;
  HRESULT IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const override;
  HRESULT PrepareForAlgorithmConfigurationUpgrade() override;
  HRESULT IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int mask) const override;
  HRESULT UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) override;
  HRESULT IsUpgradedInternalSpecs(ZORBoolean& upgraded) const override;
  HRESULT PrepareForCFSLevelVersionUpgrade() override;

  // Makes the operation that is to take the old one's place, with the old one's configuration. The old one is
  // still there at that time.
  virtual HRESULT UpgradeNewCFSBooleanFastRun(ZORBaseUnknown* old, ZORSoftwareConfiguration* configuration,
                                              ZORBaseUnknown* firstOperand, ZORBaseUnknown* secondOperand,
                                              ZORMbiBooleanOperationType type, ZORBaseUnknown** made);

  // Lists the specifications that contribute to the combining shape. `search` has bits of ZORFmSearch.
  HRESULT GetFuncSpecList(ZORListValZORISpecObject_var& specifications, unsigned int search) const;
  // Whether a boolean operation is left that an older software made.
  HRESULT HasCFSBooleanUpgradable(ZORBoolean& has) const;
  HRESULT IsUpgradedAlgorithmConfigurationNewCFSBoolean(ZORBoolean& upgraded, unsigned int mask) const;
  HRESULT UpgradeAllCFSBoolean(ZORBoolean& upgraded, ZORError** error);
  // Puts a new operation in the place of the old one. Without `firstOperand`, the father of the old operation
  // becomes the first operand.
  HRESULT UpgradeCFSBoolean(ZORBaseUnknown* old, ZORBaseUnknown* firstOperand, ZORBaseUnknown** made,
                            ZORError** error);
};
