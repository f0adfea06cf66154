// Operations that others already call, but that are not built yet.
#include "TrevalonImportServices.h"

HRESULT TrevalonImportServices::IsInternalResultUpgradable(ZORBaseUnknown*, ZORFmImportUpgrade,
                                                           ZORBoolean& upgradable) {
  upgradable = FALSE;
  return S_OK;
}
HRESULT TrevalonImportServices::UpgradeInternalResult(ZORBaseUnknown*, ZORFmImportUpgrade) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::IsUpgradableMasterImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*, ZORICFS*,
                                                         ZORBoolean& upgradable) {
  upgradable = FALSE;
  return S_OK;
}
HRESULT TrevalonImportServices::UpgradeMasterImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*, ZORICFS*) {
  return E_NOTIMPL;
}
