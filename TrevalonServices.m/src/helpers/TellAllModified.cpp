#include "TellAllModified.h"

#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"

void TellAllModified(ZORBaseUnknown* element) {
  OwnedList<ZORListValZORBaseUnknown_var> inside, modified;
  if (ZORIFunctionalSet_var(element)) {
    ListSpecificationsIn(element, inside);
    for (const ZORBaseUnknown_var& specification : inside) TellAllModified(specification);
    return;
  }
  const ZORIFmLocalModifier_var modifier(element);
  if (modifier) modifier->GetModifiedFeatures(modified.Receive());
  for (const ZORIFmLocalModifierMngt_var feature : modified) {
    if (feature) feature->StatusLocallyModifiedMayChange();
  }
}
