#include "ZORGetUniqueIdentifier.h"

#include <algorithm>

#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORISpecObject.h"

unsigned int ZORGetUniqueIdentifier(ZORISpecObject* feature) {
  const ZORFeature* const found = ZORFeature::Behind(feature);
  return found ? found->GetIdentifier() : 0;
}

void ZORSpecListComponentsWithFixedOrder(ZORISpecObject* feature, ZORListValZORBaseUnknown_var& list,
                                         int (*compare)(const ZORUnicodeString&, const ZORUnicodeString&)) {
  const ZORFeature* const father = ZORFeature::Behind(feature);
  if (!father || !compare) return;
  std::vector<std::pair<ZORUnicodeString, ZORFeature*>> components;
  for (ZORFeature* component : father->GetComponents())
    components.emplace_back(*father->GetDeclaration(component->GetHolder()->OwnerSlot())->name, component);
  std::ranges::stable_sort(components,
                           [&](const auto& a, const auto& b) { return compare(a.first, b.first) < 0; });
  for (const auto& [attribute, component] : components) list.Append(ZORBaseUnknown_var(component));
}

ZORISpecObject_var ComputeAutoNameFather(const ZORISpecObject_var& feature) {
  const ZORFeature* const named = ZORFeature::Behind(feature);
  return named ? ZORISpecObject_var(named->GetAutoNameFather()) : ZORISpecObject_var();
}

HRESULT ZORSpecResourceFile(ZORISpecObject* feature, ZORUnicodeString& catalog) {
  const ZORFeature* const found = ZORFeature::Behind(feature);
  if (!found) return E_FAIL;
  catalog = ZORFeatureCatalog::GetMessageCatalog(found->GetType());
  return S_OK;
}
