#include "ZOREUpgradeFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "TrevalonErrorObjServices.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORMbiGenericUpgradeBehavior.h"

HRESULT ZOREUpgradeFuncSpecAdpt::UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded,
                                               ZORError** error) {
  upgraded = FALSE;
  if (!context || !error) return ArgumentError();
  *error = nullptr;
  const ZORIFmUpgradeMngt_var management(this);
  return management ? management->GenericUpgrade(context, upgraded, error, ZORMbiGenericUpgradeBehavior_All)
                    : S_FALSE;
}

ZORError* ZOREUpgradeFuncSpecAdpt::GetDefaultUpgradeError() const {
  return TrevalonErrorObjServices::NewError_0085_ErrorInFuncSpecUpgrade(__FILE__, __LINE__, GetImpl(), "");
}
