#include "ZORMmrRenamingServices.h"

#include <unordered_set>

#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORIAlias.h"
#include "ZORISpecObject.h"

HRESULT ZORMmrRenamingServices::CheckAndChangeFeatureName(const ZORISpecObject_var& feature,
                                                          ZORUnicodeString& newName) {
  newName = "";
  const ZORFeature* const named = ZORFeature::Behind(feature.Get());
  const ZORIAlias_var alias(feature);
  if (!named || !alias) return E_FAIL;

  std::unordered_set<std::string> taken;
  for (const ZORFeature* other : named->GetContainer()->GetFeatures()) {
    if (other != named) taken.insert(other->GetShownName());
  }
  const std::string& name = named->GetShownName();
  if (!taken.contains(name)) return S_OK;
  int number = 1;
  while (taken.contains(name + "." + std::to_string(number))) ++number;
  newName = name + "." + std::to_string(number);
  alias->SetAlias(newName);
  return S_FALSE;
}
