/*
 * Reads and writes the CFS type that an element keeps in an attribute. Both methods reach it
 * through one helper, which pairs the element's attribute access with the key, so both end with
 * E_FAIL when that pair can't be used.
 */
#include "TrevalonSynchronizableAttributesServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonCFSServices.h"
#include "TrevalonKeysServices.h"

namespace {

Attribute CFSTypeAttribute(ZORBaseUnknown* element) {
  const ZORISpecAttrAccess_var access(element);
  return {access, access ? TrevalonKeysServices::GetKey_FuncElem_CFSType(access) : nullptr};
}

}  // namespace

HRESULT TrevalonSynchronizableAttributesServices::GetCFSType(ZORBaseUnknown* element,
                                                             ZORUnicodeString& type) {
  type = "";
  if (!element) return ArgumentError();
  const Attribute stored = CFSTypeAttribute(element);
  if (!stored) return E_FAIL;
  if (stored.IsValued()) type = stored.access->GetString(stored.key);
  // An unset attribute and a stored empty string both end here, so SetCFSType with "" makes
  // GetCFSType answer the default.
  if (type.IsEmpty()) type = TrevalonCFSServices::GetDefaultCFSType();
  return S_OK;
}

HRESULT TrevalonSynchronizableAttributesServices::SetCFSType(ZORBaseUnknown* element,
                                                             const ZORUnicodeString& type) {
  if (!element) return ArgumentError();
  const Attribute stored = CFSTypeAttribute(element);
  return stored ? stored.access->SetString(stored.key, type) : E_FAIL;
}
