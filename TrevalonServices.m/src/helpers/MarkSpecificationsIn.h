// What a body or a specification holds goes off and on with it, though it isn't switched itself. Marked, it
// tells those that take its shape.
#pragma once

#include "TrevalonBasicServices.h"
#include "ZORIFunctionalSpecification.h"

inline void MarkSpecificationsIn(ZORBaseUnknown* holder) {
  ZORListValZORBaseUnknown_var held;
  TrevalonBasicServices::GetAllComponents(holder, ZORIFunctionalSpecification::ClassId(), held, FALSE, FALSE);
  for (const ZORBaseUnknown_var& each : held) TrevalonBasicServices::SwapNotUpToDate(each);
}
