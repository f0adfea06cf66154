#include "ZORSpecAttrKeyServices.h"

#include "ZORAttributeKey.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureType.h"
#include "ZORUnicodeString.h"

// The catalog tells, not the feature: it may be of another type, and what comes out must not depend on which
// feature asks first. The kept key belongs to no feature.
ZORISpecAttrKey* ZORSpecAttrKeyServices::Get(ZORISpecAttrAccess*) {
  if (cachedKey) return cachedKey;
  ZORUnicodeString reason;
  if (Failed(ZORFeatureCatalog::Load(std::string(catalog) + ".feat", reason))) return nullptr;
  const ZORFeatureType* const type = ZORFeatureCatalog::FindType(lateType);
  const auto slot = type ? type->FindSlot(ZORInternAttributeName(attributeName)) : ZORFeatureType::NoSlot;
  if (slot != ZORFeatureType::NoSlot) cachedKey = new ZORAttributeKey(nullptr, type->GetAttributes()[slot]);
  return cachedKey;
}
