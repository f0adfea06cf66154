// A specification that is hidden for local work doesn't count in its own body. Those that take all of the
// body still get it: this tells them of its change.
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
    // Copied faces follow the result.
    const ZORICFS_var shape = CombiningShapeOf(holder);
    const ZORISpecObject_var result = shape ? TrevalonBasicServices::GetResultOut(shape, TRUE) : nullptr;
    if (result) TrevalonBasicServices::SwapNotUpToDate(FatherOf(result));
    return;
  }
}
