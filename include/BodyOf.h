// The functional body that an element is or belongs to, as a handle; null when there is none.
#pragma once

#include "TrevalonFunctionalBodyServices.h"
#include "ZORIFunctionalBody.h"

inline ZORIFunctionalBody_var BodyOf(ZORBaseUnknown* element) {
  ZORIFunctionalBody_var body;
  TrevalonFunctionalBodyServices::GetFunctionalBody(element, &body.Receive());
  return body;
}
