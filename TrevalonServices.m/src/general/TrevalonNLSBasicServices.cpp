#include "TrevalonNLSBasicServices.h"

#include "ArgumentError.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMsgCatalog.h"

ZORUnicodeString TrevalonNLSBasicServices::FindFmNLSMessage(const ZORString& key) {
  return FindNLSMessage("Trevalon", key, nullptr);
}

ZORUnicodeString TrevalonNLSBasicServices::FindNLSMessage(const ZORString& catalog, const ZORString& key,
                                                          ZORUnicodeString* parameters) {
  ZORMsgCatalog texts;
  if (!texts.LoadMsgCatalog(catalog)) return {};
  const ZORMsg message = texts.GetCatalogMsg(key);
  return message.BuildMessage(parameters, parameters ? message.CountParameters() : 0);
}

HRESULT TrevalonNLSBasicServices::GetNLSCatalogName(ZORBaseUnknown* feature, ZORUnicodeString& catalog) {
  catalog = "";
  if (!feature) return ArgumentError();
  const ZORISpecObject_var asFeature(feature);
  return asFeature ? ZORSpecResourceFile(asFeature, catalog) : E_FAIL;
}

ZORUnicodeString TrevalonNLSBasicServices::GetNLSAttrKeyIdentificator(ZORBaseUnknown* feature,
                                                                      ZORISpecAttrKey* key) {
  if (!feature || !key || !ZORISpecAttrAccess_var(feature)) return {};
  ZORUnicodeString catalog;
  if (Failed(GetNLSCatalogName(feature, catalog))) return {};
  return FindNLSMessage(catalog.ConvertToChar(), key->GetName().ConvertToChar(), nullptr);
}

ZORUnicodeString TrevalonNLSBasicServices::GetNLSIdentificator(ZORBaseUnknown* object) {
  if (!object) return {};
  if (const ZORISpecObject_var feature{object}) {
    ZORISpecObject_var startup;
    feature->GetStartUp(startup.Receive());
    return startup ? startup->GetDisplayName() : ZORUnicodeString();
  }
  const ZORISpecAttrKey_var key(object);
  if (!key) return {};
  ZORISpecObject_var owner;
  key->GetOwner(owner.Receive());
  return owner ? GetNLSAttrKeyIdentificator(owner, key) : ZORUnicodeString();
}
