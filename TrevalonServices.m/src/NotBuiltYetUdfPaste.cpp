// Operations that others already call, but that are built right now.
#include "TrevalonUDFServices.h"

HRESULT TrevalonUDFServices::ManageUdfForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*, ZORBaseUnknown*,
                                               ZORBaseUnknown*, ZORBaseUnknown*, ZORFmIsUdfData*&,
                                               ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::FinalMngtUdfForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                  ZORFmIsUdfData*&, ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::ManageUdfFuncSpecForParamChange(ZORBaseUnknown*, ZORBaseUnknown*, ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::ManageStatusLocallyModifiedOnModifiedFeatures(
    ZORBaseUnknown*, const ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonUDFServices::IsFuncElemValidForUdfReplace(ZORBaseUnknown*, const ZORUnicodeString&,
                                                          ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                          ZORUnicodeString&, ZORBoolean&) {
  return E_NOTIMPL;
}
