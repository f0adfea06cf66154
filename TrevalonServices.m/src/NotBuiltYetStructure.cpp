// Operations that others already call, but that are built right now.
#include "TrevalonCCPServices.h"

HRESULT TrevalonCCPServices::ManageImportForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                  const ZORBaseUnknown_Associations&,
                                                  ZORListValZORBaseUnknown_var*, ZORBoolean&,
                                                  ZORFmIsSelectionImportContext&, ZORFmIsImportData*&,
                                                  ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageUdfForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                               const ZORBaseUnknown_Associations&,
                                               ZORListValZORBaseUnknown_var*, ZORBaseUnknown*,
                                               ZORBaseUnknown*, ZORBoolean&, ZORFmIsUdfData*&, ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFuncSpec(ZORBaseUnknown*, const ZORBaseUnknown_Associations&,
                                            ZORListValZORBaseUnknown_var*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::FinalCCPManagement(ZORBaseUnknown*, const ZORListValZORBaseUnknown_var&,
                                                const ZORListValZORBaseUnknown_var&,
                                                const ZORListValZORBaseUnknown_var&, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::FinalCCPManagement(ZORBaseUnknown*, ZORBaseUnknown*, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageAggregatedElem(ZORBaseUnknown*, const ZORBaseUnknown_Associations&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageAggregatedElem(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonCCPServices::RetrieveAggregatedCopiedElem(ZORBaseUnknown*, const ZORBaseUnknown_Associations&,
                                                          const GUID&, ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
