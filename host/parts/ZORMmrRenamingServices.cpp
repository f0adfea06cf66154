#include "ZORMmrRenamingServices.h"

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

  const std::string& name = named->GetShownName();
  const std::string unique = named->GetContainer()->MakeUniqueShownName(name, *named);
  if (unique == name) return S_OK;
  newName = unique;
  alias->SetAlias(newName);
  return S_FALSE;
}
