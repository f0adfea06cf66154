#include "ZOREUpgradeFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "ReturnNewError.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORMbiGenericUpgradeBehavior.h"

HRESULT ZOREUpgradeFuncSpecAdpt::UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded,
                                               ZORError** error) {
  upgraded = FALSE;
  if (!context || !error) return ArgumentError();
  *error = nullptr;
  const ZORIFmUpgradeMngt_var management(this);
  if (!management) return S_FALSE;
  const HRESULT code = management->GenericUpgrade(context, upgraded, error, ZORMbiGenericUpgradeBehavior_All);
  ZORBoolean upgradable = FALSE, toUpgrade = FALSE;
  if (Failed(code) || upgraded || Failed(management->IsUpgradable(upgradable, toUpgrade)) || upgradable)
    return code;
  // The designer has asked for an upgrade that this specification can't follow.
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0024_ImpossibleUpgrade, GetImpl(), "");
}

ZORError* ZOREUpgradeFuncSpecAdpt::GetDefaultUpgradeError() const {
  return TrevalonErrorObjServices::NewError_0085_ErrorInFuncSpecUpgrade(__FILE__, __LINE__, GetImpl(), "");
}
