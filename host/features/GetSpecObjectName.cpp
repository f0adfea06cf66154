/*
 * Gets the bytes of a link from an attribute's value, which is either an external object stored as
 * a link or a reference, for which a link is made. The result is cleared first, so it stays empty
 * on failure.
 */
#include "GetSpecObjectName.h"

#include "ZORAttributeKey.h"
#include "ZORFeatureLink.h"
#include "ZORISpecObject.h"

HRESULT GetSpecObjectName(ZORISpecObject* owner, ZORISpecAttrKey* key, _SEQUENCE_octet& name) {
  name = {};
  const ZORFeature* const feature = ZORFeature::Behind(owner);
  if (!feature || !key) return E_INVALIDARG;
  const ZORFeature::Slot slot = feature->FindSlot(ZORAttributeKey::Of(*key));
  if (slot == ZORFeature::NoSlot) return E_FAIL;
  const ZORAttributeValue& value = feature->GetValue(slot);
  ZORFeatureLink::Handle link;
  if (const auto* const object = std::get_if<ZORBaseUnknown_var>(&value)) {
    link = ZORFeatureLink::Handle(ZORFeatureLink::Behind(*object));
  } else if (const auto* const reference = std::get_if<ZORReferenceBox>(&value)) {
    link = ZORFeatureLink::To(&(*reference)->Target());
  }
  // A list matches neither case above and ends here as well.
  if (!link) return E_FAIL;
  name = link->GetBytes();
  return S_OK;
}
