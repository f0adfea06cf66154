/*
 * Reads what an imported specification remembers of its source, from attributes stored on the
 * specification itself. Callers of the flag reader set their default first, because it leaves the
 * flag alone when there is no value.
 */
#include "TrevalonImportEFSServices.h"

#include "ArgumentError.h"
#include "Attribute.h"

namespace {

HRESULT ReadFlag(ZORBaseUnknown* efs, const char* name, ZORBoolean& flag) {
  if (!efs) return ArgumentError();
  const Attribute kept(efs, name);
  if (!kept.access) return E_FAIL;
  // S_FALSE still counts as success: an element without the value reads as active and unmodified.
  if (!kept.IsValued()) return S_FALSE;
  flag = kept.access->GetInteger(kept.key) ? TRUE : FALSE;
  return S_OK;
}

}  // namespace

HRESULT TrevalonImportEFSServices::IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported) {
  imported = FALSE;
  if (!efs) return ArgumentError();
  // Tells an element that can't be asked for attributes, which is a failure, from one that simply
  // isn't imported.
  if (!ZORISpecAttrAccess_var(efs)) return E_FAIL;
  // The identifier of the source; older imports have its number.
  imported = Attribute(efs, "_SourceIdentifier").IsValued() || Attribute(efs, "_SourceDiezele").IsValued();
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
