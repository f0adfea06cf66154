/*
 * Stores a feature's alias in an attribute of that feature. Each method gets the attribute access
 * anew and handles its absence.
 */
#include "ZOREOsmAlias.h"

#include "ZORFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORKeySetMechMod.h"

namespace {

ZORISpecAttrKey* AliasKey(ZORISpecAttrAccess* access) {
  return ZORKeySetMechMod::GetKeyMechanicalFeatureMMAlias(access);
}

}  // namespace

ZORUnicodeString ZOREOsmAlias::GetAlias() {
  const ZORISpecAttrAccess_var access(Feature());
  return access ? access->GetString(AliasKey(access)) : ZORUnicodeString();
}

HRESULT ZOREOsmAlias::SetAlias(const ZORUnicodeString& alias) {
  const ZORISpecAttrAccess_var access(Feature());
  if (!access) return E_FAIL;
  ZORISpecAttrKey* const key = AliasKey(access);
  // An empty alias unsets the attribute, so that HasPersistentName doesn't take an empty text for
  // a name.
  return alias.IsEmpty() ? access->UnsetValue(key) : access->SetString(key, alias);
}

HRESULT ZOREOsmAlias::HasPersistentName(ZORBoolean& persistent) {
  const ZORISpecAttrAccess_var access(Feature());
  // Without access the result is still set, to FALSE, before E_FAIL is returned.
  persistent = access ? access->IsValued(AliasKey(access)) : FALSE;
  return access ? S_OK : E_FAIL;
}
