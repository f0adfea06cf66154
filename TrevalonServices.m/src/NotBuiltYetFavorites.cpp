// Operations that others already call, but that are built right now.
#include "TrevalonCCPServices.h"

HRESULT TrevalonCCPServices::WithFavoriteSpecificationsToManage(ZORBaseUnknown*,
                                                                const ZORBaseUnknown_Associations&,
                                                                ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::RetrieveFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown*, ZORBaseUnknown_Associations&, const ZORFormat*, ZORListValZORBaseUnknown_var*,
    ZORBaseUnknown**, ZORBaseUnknown**, ZORBaseUnknown**, ZORIMfBRep**, ZORIMfBRep**, ZORIBRepAccess**,
    ZORBaseUnknown**, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::RetrieveFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown*, ZORBaseUnknown_Associations&, const ZORFormat*, ZORListValZORBaseUnknown_var*,
    ZORListValZORBaseUnknown_var&, ZORListValZORBaseUnknown_var&, ZORListValZORBaseUnknown_var&,
    ZORListValZORBaseUnknown_var&, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown*, ZORBaseUnknown_Associations&, ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
    ZORIMfBRep*, ZORIMfBRep*, ZORIMfBRep*, ZORIBRepAccess*, ZORBaseUnknown*, const unsigned int&, ZORBoolean&,
    ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown*, ZORBaseUnknown_Associations&, const ZORListValZORBaseUnknown_var&,
    const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
    const ZORListValZORBaseUnknown_var&, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                    ZORBaseUnknown*, ZORBaseUnknown*,
                                                                    ZORIMfBRep*, ZORIMfBRep*, ZORIBRepAccess*,
                                                                    ZORBaseUnknown*, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFavoriteSpecificationAfterUpdate(
    ZORBaseUnknown*, const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
    const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&, const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
    ZORBaseUnknown*, ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var*, const ZORFormat*,
    const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::GetFuncElemsInPathList(ZORBaseUnknown*, ZORListValZORBaseUnknown_var*,
                                                    ZORListValZORBaseUnknown_var&, ZORRawCollint*) {
  return E_NOTIMPL;
}
