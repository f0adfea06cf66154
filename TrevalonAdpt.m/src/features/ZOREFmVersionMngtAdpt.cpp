/*
 * Reads and writes a version number kept as an integer attribute of the feature. The base class
 * does the access, and the derived classes supply only the key of the attribute, one for each kind
 * of feature. The base's own key is null, which makes GetVersion and SetVersion fail.
 */
#include "ZOREFmVersionMngtAdpt.h"

#include "TrevalonKeysServices.h"
#include "ZOREFmVersionMngtCFSAdpt.h"
#include "ZOREFmVersionMngtFuncSpecAdpt.h"
#include "ZORISpecAttrAccess.h"

HRESULT ZOREFmVersionMngtAdpt::GetVersion(int& version) const {
  // Stays 0 on E_FAIL too, so only the code tells a missing attribute from a version of 0.
  version = 0;
  const ZORISpecAttrAccess_var access(GetImpl());
  const ZORISpecAttrKey* const key = GetVersionStaticAttrKey();
  if (!access || !key || !access->HasAttribute(key)) return E_FAIL;
  if (!access->IsValued(key)) return S_FALSE;  // none is stored, which counts as 0
  version = access->GetInteger(key);
  return S_OK;
}

HRESULT ZOREFmVersionMngtAdpt::SetVersion(int version) {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey* const key = GetVersionStaticAttrKey();
  // The attribute must exist but needs no value yet, so a first version can be stored.
  if (!access || !key || !access->HasAttribute(key)) return E_FAIL;
  return access->SetInteger(key, version);
}

HRESULT ZOREFmVersionMngtAdpt::GetInformationKey(ZORUnicodeString& key) {
  key = "";
  return E_NOTIMPL;
}
HRESULT ZOREFmVersionMngtAdpt::SetInformationKey(const ZORUnicodeString&) { return E_NOTIMPL; }
ZORISpecAttrKey* ZOREFmVersionMngtAdpt::GetVersionStaticAttrKey() const { return nullptr; }

ZORISpecAttrKey* ZOREFmVersionMngtCFSAdpt::GetVersionStaticAttrKey() const {
  const ZORISpecAttrAccess_var access(GetImpl());
  // A null key makes the base methods answer E_FAIL.
  return access ? TrevalonKeysServices::GetKey_CFS_CFSVersion(access) : nullptr;
}
ZOR_REGISTER_BOA(ZORIFmVersionMngt, ZOREFmVersionMngtCFSAdpt)

ZORISpecAttrKey* ZOREFmVersionMngtFuncSpecAdpt::GetVersionStaticAttrKey() const {
  const ZORISpecAttrAccess_var access(GetImpl());
  return access ? TrevalonKeysServices::GetKey_FuncSpec_CFSVersion(access) : nullptr;
}
