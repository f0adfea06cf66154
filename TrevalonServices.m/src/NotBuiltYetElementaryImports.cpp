// Operations that others already call, but that are built right now.
#include "TrevalonElementaryImportServices.h"
#include "ZORFmIsImportData.h"
#include "ZORISpecObject.h"

HRESULT TrevalonElementaryImportServices::IsElementaryImportUpgradable(
    ZORBaseUnknown*, ZORBoolean&, ZORBoolean&, ZORBoolean, ZORISpecObject**, ZORICFS**, ZORICFS**,
    ZORListValZORUnicodeString**, ZORListValZORUnicodeString**, ZORListValZORUnicodeString**) {
  return E_NOTIMPL;
}
HRESULT TrevalonElementaryImportServices::UpgradeElementaryImport(ZORBaseUnknown*, ZORBaseUnknown*, ZORICFS*,
                                                                  ZORICFS*, const ZORListValZORUnicodeString*,
                                                                  const ZORListValZORUnicodeString*,
                                                                  ZORListValZORUnicodeString*, ZORBoolean&) {
  return E_NOTIMPL;
}
