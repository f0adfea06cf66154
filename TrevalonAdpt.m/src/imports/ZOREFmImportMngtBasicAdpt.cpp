#include "ZOREFmImportMngtBasicAdpt.h"

// These two fail because only a derived class knows what its elements take over from their sources.
HRESULT ZOREFmImportMngtBasicAdpt::CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                              ZORBoolean flag) {
  const HRESULT given = ZOREFmImportMngtAdpt::CreateData(source, sourceCFS, targetCFS, flag);
  return Failed(given) ? given : E_FAIL;
}
HRESULT ZOREFmImportMngtBasicAdpt::SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                   ZORICFS* targetCFS, int force) {
  const HRESULT given = ZOREFmImportMngtAdpt::SynchronizeData(source, sourceCFS, targetCFS, force);
  return Failed(given) ? given : E_FAIL;
}

HRESULT ZOREFmImportMngtBasicAdpt::GetUserTransfo(ZORMathTransformation**) const { return E_NOTIMPL; }
HRESULT ZOREFmImportMngtBasicAdpt::SetUserTransfo(ZORMathTransformation*) { return E_NOTIMPL; }
HRESULT ZOREFmImportMngtBasicAdpt::GetUserKey(ZORUnicodeString&) const { return E_NOTIMPL; }
HRESULT ZOREFmImportMngtBasicAdpt::SetUserKey(const ZORUnicodeString&) { return E_NOTIMPL; }

ZORUnicodeString ZOREFmImportMngtBasicAdpt::GetInformationKey(ZORBaseUnknown*) const { return ""; }
