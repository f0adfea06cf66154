#include "ZOREFmImportMngtBasicAdpt.h"

using Adapter = ZOREFmImportMngtBasicAdpt;

HRESULT Adapter::CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean flag) {
  const HRESULT given = ZOREFmImportMngtAdpt::CreateData(source, sourceCFS, targetCFS, flag);
  return Failed(given) ? given : E_FAIL;
}
HRESULT Adapter::SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) {
  const HRESULT given = ZOREFmImportMngtAdpt::SynchronizeData(source, sourceCFS, targetCFS, force);
  return Failed(given) ? given : E_FAIL;
}

HRESULT Adapter::GetUserTransfo(ZORMathTransformation**) const { return E_NOTIMPL; }
HRESULT Adapter::SetUserTransfo(ZORMathTransformation*) { return E_NOTIMPL; }
HRESULT Adapter::GetUserKey(ZORUnicodeString&) const { return E_NOTIMPL; }
HRESULT Adapter::SetUserKey(const ZORUnicodeString&) { return E_NOTIMPL; }

ZORUnicodeString Adapter::GetInformationKey(ZORBaseUnknown*) const { return ""; }
