/*
 * Gives a feature a name that is unique in its container, and touches the alias only if the
 * present name has to change.
 */
#include "ZORMmrRenamingServices.h"

#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORIAlias.h"
#include "ZORISpecObject.h"

HRESULT ZORMmrRenamingServices::CheckAndChangeFeatureName(const ZORISpecObject_var& feature,
                                                          ZORUnicodeString& newName) {
  // Cleared before the checks, so that it is empty after E_FAIL as well.
  newName = "";
  const ZORFeature* const namedFeature = ZORFeature::Behind(feature.Get());
  const ZORIAlias_var alias(feature);
  if (!namedFeature || !alias) return E_FAIL;

  const std::string& name = namedFeature->GetShownName();
  const std::string uniqueName = namedFeature->GetContainer()->MakeUniqueShownName(name, *namedFeature);
  if (uniqueName == name) return S_OK;
  newName = uniqueName;
  alias->SetAlias(newName);
  return S_FALSE;
}
