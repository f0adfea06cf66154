/*
 * Asks the specification whether the modifier may change it locally, and turns a refusal into an
 * error.
 */
#include "CheckModifiable.h"

#include "ReturnNewError.h"
#include "ZORError.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"

HRESULT CheckModifiable(ZORBaseUnknown* specification, ZORBaseUnknown* modifier, bool& allowed) {
  const ZORIFmLocalModifier_var asModifier(modifier);
  const ZORIFmLocalModifierMngt_var modified(specification);
  // `allowed` keeps the caller's value on this path, so the code has to be looked at first.
  if (!asModifier || !modified) return E_FAIL;
  ZORBoolean modifiable = TRUE;
  ZORError* error = nullptr;
  const HRESULT code = modified->IsLocallyModifiable(asModifier, modifiable, error);
  allowed = modifiable;
  if (allowed) {
    if (error) error->Flush();
    return code;
  }
  // The specification's own error takes precedence; a general one is made only without it.
  if (error) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0060_NotModifiableByModifier, specification,
                        modifier, " isLocallyModifiable=1 ");
}
