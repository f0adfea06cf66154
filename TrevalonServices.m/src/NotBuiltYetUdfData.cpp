// Operations that others already call, but that are built right now.
#include "TrevalonUDFServices.h"

HRESULT TrevalonUDFServices::GetListOfFunctionalUDFs(ZORBaseUnknown*, ZORListValZORBaseUnknown_var*&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetListOfUDFFunctionalElements(ZORBaseUnknown*, ZORListValZORBaseUnknown_var*&,
                                                            const ZORFmFunctionalType&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetListOfUDFFunctionalElements(const ZORListValZORBaseUnknown_var&,
                                                            ZORListValZORBaseUnknown_var*&,
                                                            const ZORFmFunctionalType&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetAllUDFFunctionalResultToConnects(ZORBaseUnknown*,
                                                                 ZORListValZORISpecObject_var&,
                                                                 ZORListValZORUnicodeString*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetFunctionalBody(ZORBaseUnknown*, ZORIFunctionalBody**) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::GetUDFDataInCache(ZORBaseUnknown*, ZORFmIsUdfData*&) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::SetUDFDataInCache(ZORBaseUnknown*, const ZORFmIsUdfData&) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::ResetUDFDataInCache(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::CopyUDFDataInCacheFromReferenceToInstance(ZORBaseUnknown*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown*, ZORBaseUnknown**, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::GetUDFDestinationInCache(ZORBaseUnknown*, ZORBaseUnknown**,
                                                      ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::SetUDFDestinationInCache(ZORBaseUnknown*, ZORBaseUnknown*,
                                                      const ZORMbiPositionForInsertion&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::SetUDFMngtConfig(ZORBaseUnknown*, ZORFmIsUdfData&) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::GetUserKeyInCache(ZORBaseUnknown*, ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT TrevalonUDFServices::SetUserKeyInCache(ZORBaseUnknown*, const ZORUnicodeString&) { return E_NOTIMPL; }
