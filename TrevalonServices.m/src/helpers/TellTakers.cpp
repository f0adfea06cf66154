/*
 * Marks the imports of a specification and its direct father as out of date; for dress-up
 * specifications and imports it does nothing.
 */
#include "TellTakers.h"

#include "Ancestors.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportServices.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalDressupSpecification.h"

void TellTakers(ZORBaseUnknown* specification) {
  if (!specification || ZORIFunctionalDressupSpecification_var(specification) ||
      ZORIFmImportMngt_var(specification)) {
    return;
  }
  ZORListValZORBaseUnknown_var takers;
  TrevalonImportServices::RetreiveImportChildren(specification, takers);
  takers.Append(FatherOf(specification));
  for (const ZORBaseUnknown_var& taker : takers) {
    // The father's entry is null when the specification has none.
    if (taker) TrevalonBasicServices::SwapNotUpToDate(taker);
  }
}
