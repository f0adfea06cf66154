// Operations that others already call, but that are built right now.
#include "TrevalonMMLServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonMMLServices::CreateMML(ZORBaseUnknown*, ZORBaseUnknown*, ZORIContainer*, ZORFmIsMMLContext&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::CreateMML(ZORBaseUnknown*, ZORBaseUnknown*, const ZORFmInputLinkMode&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::BreakLinkMML(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::RemoveAllMML(ZORBaseUnknown*, ZORBaseUnknown*, int) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::ForceLoadMML(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetAssociatedMaskMML(ZORBaseUnknown*, ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetAssociatedMaskMML_SourceVyxInQalData(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                     ZORFmInputLinkMode&, ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::ManageErrorForSourceVyxInQalData(ZORBaseUnknown*, ZORBaseUnknown*,
                                                              ZORFmInputLinkMode&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::AddMMLObjectsToPath(ZORPathElement*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetMMLTransfo(ZORBaseUnknown*, ZORMathTransformation**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetProductTransfo(ZORBaseUnknown*, ZORMathTransformation**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetSourceProductMML(ZORBaseUnknown*, ZORISpecObject**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetTargetProductMML(ZORBaseUnknown*, ZORISpecObject**) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::GetPathAndPublicationMML(ZORBaseUnknown*, ZORListValZORUnicodeString&,
                                                      ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetPublicationNameMML(ZORBaseUnknown*, const ZORFmPublicationNameMode&,
                                                   ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsAssociatedWithPublication(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(ZORBaseUnknown*, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetMMLInfosFromPath(ZORFmIsSelectionImportContext&, ZORFmIsMMLContext&,
                                                 ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetMMLContainer(ZORFmIsSelectionImportContext&, ZORIContainer**) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::IsAuthorizedSource(ZORBaseUnknown*, ZORBoolean, ZORFmIsMMLContext&,
                                                ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::CreateSelectionImportContext(const ZORFmIsSourceImportInfos&,
                                                          ZORFmIsSelectionImportContext&) {
  return E_NOTIMPL;
}
HRESULT TrevalonMMLServices::GetSourceImportInfos(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                  ZORBaseUnknown*, ZORFmIsSourceImportInfos&) {
  return E_NOTIMPL;
}
