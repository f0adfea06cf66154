/*
 * Collects by recursion: each specification found inside a set or an instance is asked in the same
 * way, so that an instance within a set adds what its own modifiers modify. The caller gets one
 * flat list.
 */
#include "TellAllModified.h"

#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonUDFServices.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"
#include "ZORIUdfFeature.h"

ZORListValZORBaseUnknown_var ListAllModified(ZORBaseUnknown* element) {
  OwnedList<ZORListValZORBaseUnknown_var> inside, modified;
  if (ZORIFunctionalSet_var(element)) ListSpecificationsIn(element, inside);
  if (ZORIUdfFeature_var(element)) {
    TrevalonUDFServices::GetListOfUDFFunctionalElements(element, inside.Receive(),
                                                        ZORFmFunctionalType_FunctionalSpecification);
  }
  const ZORIFmLocalModifier_var modifier(element);
  if (modifier) modifier->GetModifiedFeatures(modified.Receive());
  // What the element itself modifies comes first, then what the inner ones modify. Duplicates
  // stay: a feature that two modifiers modify is listed, and told, twice.
  ZORListValZORBaseUnknown_var all(*modified);
  for (const ZORBaseUnknown_var& specification : inside) all.Append(ListAllModified(specification));
  return all;
}

void TellAllModified(ZORBaseUnknown* element) {
  for (const ZORIFmLocalModifierMngt_var feature : ListAllModified(element)) {
    if (feature) feature->StatusLocallyModifiedMayChange();
  }
}
