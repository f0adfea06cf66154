#include "ZOREFmUpgradeMngtImportFuncSpecAdpt.h"

#include "OwnedList.h"
#include "SourceState.h"
#include "TrevalonBuildServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFlags.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "ZORICFS.h"
#include "ZORIPGMDynBoolean.h"
#include "ZORISpecObject.h"
#include "ZORMbiGenericUpgradeBehavior.h"

using Imports = TrevalonImportServices;

unsigned int ZOREFmUpgradeMngtImportFuncSpecAdpt::GenericUpgradeBehavior() const {
  return ZORMbiGenericUpgradeBehavior_CFSLevelVersion | ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration;
}

// Only combining shapes answer this form.
HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade,
                                                          ZORBoolean, ZORListValZORISpecObject_var*,
                                                          ZORListValZORISpecObject_var*) {
  upgradable = toUpgrade = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) {
  upgradable = toUpgrade = FALSE;
  if (!TrevalonFlags::FM_UPGRADE_IMPORT_12()) return S_OK;
  // Two things decide: which versions the import accepts, and what its source offers.
  const HRESULT accepted = ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradable(upgradable, toUpgrade);
  if (Failed(accepted) || !upgradable || !toUpgrade) return accepted;
  ZORISpecObject_var source;
  const HRESULT asked = Imports::IsImportUpgradable(this, upgradable, toUpgrade, FALSE, &source.Receive());
  // An import that can stay as it is mustn't keep its body from being upgraded.
  if (Succeeded(asked) && !upgradable && HasNothingToFollow(source)) {
    upgradable = TRUE;
    toUpgrade = FALSE;
  }
  return asked;
}

// Whether the import can stay as it is. With a `source`, the import must have the newest version. Without
// one, the import must have no link, or its source must have been deleted.
bool ZOREFmUpgradeMngtImportFuncSpecAdpt::HasNothingToFollow(const ZORISpecObject_var& source) const {
  int version = -1;
  return source ? Succeeded(TrevalonCFSServices::GetVersion(GetImpl(), version)) &&
                      version >= GetBestSoFarCFSVersion()
                : !TrevalonMMLServices::HasMML(GetImpl()) || IsSourceDeleted(GetImpl());
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::Upgrade(ZORBoolean& upgraded) {
  upgraded = FALSE;
  if (!TrevalonFlags::FM_UPGRADE_IMPORT_12()) return S_OK;
  ZORBoolean upgradable = FALSE, toUpgrade = FALSE;
  ZORISpecObject_var source;
  ZORICFS_var sourceCFS, targetCFS;
  OwnedList<ZORListValZORUnicodeString> added, removed, kept;
  if (Failed(Imports::IsImportUpgradable(this, upgradable, toUpgrade, FALSE, &source.Receive(),
                                         &sourceCFS.Receive(), &targetCFS.Receive(), &added.Receive(),
                                         &removed.Receive(), &kept.Receive()))) {
    return E_FAIL;
  }
  if (!upgradable || !toUpgrade) return S_OK;
  return Imports::UpgradeImport(this, source, sourceCFS, targetCFS, added.Get(), removed.Get(), kept.Get(),
                                upgraded);
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const {
  upgraded = IsBestSoFarCFSVersion();
  return S_OK;
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) {
  upgradable = FALSE;
  ZORBoolean agrees = FALSE;
  const HRESULT asked = TrevalonImportUserDataServices::IsAlgorithmConfigurationUpgradable(this, agrees);
  if (Failed(asked)) return E_FAIL;
  // When the application refuses, `upgradable` stays FALSE.
  return agrees ? ZOREFmUpgradeMngtFuncSpecAdpt::IsAlgorithmConfigurationUpgradable(upgradable) : asked;
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded,
                                                                              unsigned int mask) const {
  return TrevalonBuildServices::HasCompatibleVGXAlgoConfig(GetImpl(), ZORIPGMDynBoolean::ClassId(), mask,
                                                           upgraded);
}

HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::PrepareForAlgorithmConfigurationUpgrade() {
  // Before the upgrade begins, the import must store the level that it was made with.
  return Failed(Imports::RattrapImportModifLevel(this, nullptr, 0))
             ? E_FAIL
             : ZOREFmUpgradeMngtFuncSpecAdpt::PrepareForAlgorithmConfigurationUpgrade();
}

// Lets the application upgrade the data that it keeps on the import.
HRESULT ZOREFmUpgradeMngtImportFuncSpecAdpt::UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded,
                                                                                    ZORError** error) {
  upgraded = FALSE;
  if (error) *error = nullptr;
  ZORBoolean ofApplication = FALSE;
  const HRESULT code =
      TrevalonImportUserDataServices::UpgradeDataForNewAlgorithmModification(this, ofApplication, error);
  if (Failed(code)) return E_FAIL;
  upgraded = ofApplication;
  return code;
}
