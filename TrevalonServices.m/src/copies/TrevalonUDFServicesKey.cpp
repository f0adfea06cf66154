// The key that an application gives to a user-defined feature.
#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonUDFServices.h"

namespace {

constexpr const char* UserKey = "_UserKey";  // an attribute of the feature, which is saved with it

}  // namespace

HRESULT TrevalonUDFServices::GetUserKeyInCache(ZORBaseUnknown* feature, ZORUnicodeString& key) {
  key = "";
  if (!feature) return ArgumentError();
  const Attribute held(feature, UserKey);
  if (!held.access) return E_FAIL;
  if (held.IsValued()) key = held.access->GetString(held.key);
  return S_OK;
}

HRESULT TrevalonUDFServices::SetUserKeyInCache(ZORBaseUnknown* feature, const ZORUnicodeString& key) {
  if (!feature) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  // Takes the attribute that the feature has, or adds one when there is none.
  ZORISpecAttrKey_var attribute;
  TrevalonAttributesServices::AddAttribute(feature, UserKey, tk_string, sp_NEUTRAL, &attribute.Receive());
  return attribute ? access->SetString(attribute, key) : E_FAIL;
}
