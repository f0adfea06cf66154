#include "LeaveModifierChains.h"

#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonUDFServices.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"
#include "ZORIUdfFeature.h"

void LeaveModifierChains(ZORBaseUnknown* element) {
  OwnedList<ZORListValZORBaseUnknown_var> inside, modifiers;
  if (ZORIFunctionalSet_var(element)) ListSpecificationsIn(element, inside);
  if (ZORIUdfFeature_var(element)) {
    TrevalonUDFServices::GetListOfUDFFunctionalElements(element, inside.Receive(),
                                                        ZORFmFunctionalType_FunctionalSpecification);
  }
  for (const ZORBaseUnknown_var& specification : inside) LeaveModifierChains(specification);

  const ZORIFmLocalModifier_var itself(element);
  const ZORIFmLocalModifierMngt_var modified(element);
  if (itself) itself->UnsetModifiedFeature(nullptr);
  if (modified) modified->GetLocalModifiers(modifiers.Receive());
  for (const ZORIFmLocalModifier_var modifier : modifiers) modifier->UnsetModifiedFeature(modified);
}
