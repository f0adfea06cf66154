/*
 * Turns the wanted name into one that no other shown name in the container equals; when Behind
 * finds no container or no feature, the name passes unchanged.
 */
#include "FindAppropriateNameForNewInstance.h"

#include "ZORFeatureContainer.h"

void FindAppropriateNameForNewInstance(ZORIContainer* container, const ZORFormat*,
                                       const ZORUnicodeString& name, ZORUnicodeString& newName,
                                       ZORISpecObject* copy) {
  ZORFeatureContainer* const features = ZORFeatureContainer::Behind(container);
  const ZORFeature* const named = ZORFeature::Behind(copy);
  newName =
      features && named ? ZORUnicodeString(features->MakeUniqueShownName(name.GetText(), *named)) : name;
}
