#include "TrevalonUDFAttributesServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonAttributesServices.h"
#include "ZORKeySetTrevalonRepTemplate.h"

namespace {

Attribute NameOf(ZORBaseUnknown* feature, ZORBoolean create) {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  TrevalonAttributesServices::CreateOrRetrieveAttribute(
      feature, ZORKeySetTrevalonRepTemplate::GetKeyUdfFunctionalSpecification_UdfName(access), "_UdfName",
      tk_string, sp_NEUTRAL, &key.Receive(), create);
  return {access, key};
}

}  // namespace

HRESULT TrevalonUDFAttributesServices::GetUdfName(ZORBaseUnknown* feature, ZORUnicodeString& name) {
  name = "";
  if (!feature) return ArgumentError();
  const Attribute held = NameOf(feature, FALSE);
  if (!held.access) return E_FAIL;
  if (!held.IsValued()) return S_FALSE;
  name = held.access->GetString(held.key);
  return S_OK;
}

HRESULT TrevalonUDFAttributesServices::SetUdfName(ZORBaseUnknown* feature, const ZORUnicodeString& name) {
  if (!feature) return ArgumentError();
  const Attribute held = NameOf(feature, TRUE);
  return held ? held.access->SetString(held.key, name) : E_FAIL;
}

HRESULT TrevalonUDFAttributesServices::RazUdfName(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const Attribute held = NameOf(feature, FALSE);
  if (!held.access) return E_FAIL;
  return held.IsValued() ? held.access->UnsetValue(held.key) : S_FALSE;
}
