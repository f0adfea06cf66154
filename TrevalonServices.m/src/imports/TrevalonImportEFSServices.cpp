#include "TrevalonImportEFSServices.h"

#include "ArgumentError.h"
#include "KeyNamed.h"

namespace {

bool IsValued(ZORISpecAttrAccess* access, const char* name) {
  const ZORISpecAttrKey_var key = KeyNamed(access, name);
  return key && access->IsValued(key);
}

HRESULT ReadFlag(ZORBaseUnknown* efs, const char* name, ZORBoolean& flag) {
  if (!efs) return ArgumentError();
  const ZORISpecAttrAccess_var access(efs);
  if (!access) return E_FAIL;
  if (!IsValued(access, name)) return S_FALSE;
  flag = access->GetInteger(KeyNamed(access, name)) ? TRUE : FALSE;
  return S_OK;
}

}  // namespace

HRESULT TrevalonImportEFSServices::IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported) {
  imported = FALSE;
  if (!efs) return ArgumentError();
  const ZORISpecAttrAccess_var access(efs);
  if (!access) return E_FAIL;
  // The identifier of the source; older imports have its number.
  imported = IsValued(access, "_SourceIdentifier") || IsValued(access, "_SourceDiezele") ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonImportEFSServices::GetSourceEFSActivity(ZORBaseUnknown* efs, ZORBoolean& active) {
  active = TRUE;
  return ReadFlag(efs, "_SourceActivity", active);
}

HRESULT TrevalonImportEFSServices::GetSourceEFSModified(ZORBaseUnknown* efs, ZORBoolean& modified) {
  modified = FALSE;
  return ReadFlag(efs, "_SourceModified", modified);
}
