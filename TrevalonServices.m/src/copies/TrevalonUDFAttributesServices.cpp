/*
 * Reads, writes and clears a string attribute called _UdfName on a feature. The three methods
 * share one helper that looks the attribute up. Only the setter passes TRUE for `create`; the
 * other two work with what is there and answer S_FALSE when it has no value.
 */
#include "TrevalonUDFAttributesServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonAttributesServices.h"
#include "ZORKeySetTrevalonRepTemplate.h"

namespace {

Attribute UdfNameAttribute(ZORBaseUnknown* feature, ZORBoolean create) {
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
  const Attribute nameAttribute = UdfNameAttribute(feature, FALSE);
  if (!nameAttribute.access) return E_FAIL;
  // S_FALSE comes with an empty name, so Succeeded alone doesn't tell that a name was read.
  if (!nameAttribute.IsValued()) return S_FALSE;
  name = nameAttribute.access->GetString(nameAttribute.key);
  return S_OK;
}

HRESULT TrevalonUDFAttributesServices::SetUdfName(ZORBaseUnknown* feature, const ZORUnicodeString& name) {
  if (!feature) return ArgumentError();
  const Attribute nameAttribute = UdfNameAttribute(feature, TRUE);
  return nameAttribute ? nameAttribute.access->SetString(nameAttribute.key, name) : E_FAIL;
}

HRESULT TrevalonUDFAttributesServices::RazUdfName(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const Attribute nameAttribute = UdfNameAttribute(feature, FALSE);
  if (!nameAttribute.access) return E_FAIL;
  // Clearing an attribute that has no value isn't a failure: UnsetValue is skipped and the code is
  // S_FALSE.
  return nameAttribute.IsValued() ? nameAttribute.access->UnsetValue(nameAttribute.key) : S_FALSE;
}
