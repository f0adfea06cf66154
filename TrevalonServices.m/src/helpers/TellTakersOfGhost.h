// A specification that is hidden for local work doesn't change its own body. But what takes over the whole
// body, such as an import, still gets the shape of this specification. TellTakersOfGhost marks the body as
// out of date, so that these takers are updated, too.
#pragma once

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "ZORIFunctionalBody.h"

inline void TellTakersOfGhost(ZORBaseUnknown* specification) {
  if (!Says(&TrevalonBasicServices::IsGhost, specification)) return;
  for (ZORISpecObject_var holder = FatherOf(specification); holder; holder = FatherOf(holder)) {
    TrevalonBasicServices::SwapNotUpToDate(holder);
    if (!ZORIFunctionalBody_var(holder)) continue;
    // Faces that were copied from the body follow its result. So what holds the result is marked as well.
    const ZORICFS_var shape = CombiningShapeOf(holder);
    const ZORISpecObject_var result = shape ? TrevalonBasicServices::GetResultOut(shape, TRUE) : nullptr;
    if (result) TrevalonBasicServices::SwapNotUpToDate(FatherOf(result));
    return;
  }
}
