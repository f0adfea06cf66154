#include "ZORSpecAttrKeyServices.h"

#include "ZORAttributeKey.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureType.h"
#include "ZORUnicodeString.h"

// The key is looked up in the catalog, not on the feature, which may be of another type. So the result
// doesn't depend on which feature asks first. The key that is kept belongs to no feature.
ZORISpecAttrKey* ZORSpecAttrKeyServices::Get(ZORISpecAttrAccess*) {
  if (cachedKey) return cachedKey;
  ZORUnicodeString reason;
  if (Failed(ZORFeatureCatalog::Load(std::string(catalog) + ".feat", reason))) return nullptr;
  const ZORFeatureType* const type = ZORFeatureCatalog::FindType(lateType);
  const auto slot = type ? type->FindSlot(ZORInternAttributeName(attributeName)) : ZORFeatureType::NoSlot;
  if (slot != ZORFeatureType::NoSlot) cachedKey = new ZORAttributeKey(nullptr, type->GetAttributes()[slot]);
  return cachedKey;
}
