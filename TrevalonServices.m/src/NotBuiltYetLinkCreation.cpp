// Operations that others already call, but that are built right now.
#include "InstanceLinks.h"
#include "TrevalonMMLServices.h"
#include "ZORISpecObject.h"

HRESULT MakeInstanceInput(ZORISpecObject*, ZORIContainer*, const ZORFmIsMMLContext&, ZORISpecObject*&) {
  return E_NOTIMPL;
}
HRESULT RemoveInstanceInput(ZORBaseUnknown*, ZORISpecObject*) { return E_NOTIMPL; }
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
