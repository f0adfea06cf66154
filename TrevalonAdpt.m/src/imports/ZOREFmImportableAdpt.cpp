#include "ZOREFmImportableAdpt.h"

HRESULT ZOREFmImportableAdpt::IsImportable(const ZORFmImportType&, ZORICFS*, ZORBaseUnknown*,
                                           ZORBoolean& importable) {
  importable = FALSE;
  return E_NOTIMPL;
}
