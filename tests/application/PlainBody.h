// A functional body of the old form, as older documents have them. It holds no sets, and its result lies
// outside of it, in an ordinary body.
#pragma once

#include "DesignedPart.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORIFunctionalSet.h"

inline ZORISpecObject_var AddPlainBody(const DesignedPart& part, const BodyType& type = {}) {
  ZORIFunctionalBody_var body;
  TrevalonFunctionalBodyInternalServices::CreateFuncBody(part.GetPart(), nullptr, &body.Receive());
  body->InitializeCFS(type.catalog, type.shape, nullptr);
  return body;
}

inline bool IsAPlainBody(const ZORISpecObject_var& feature) {
  return ZORIFunctionalBody_var(feature) && !ZORIFunctionalSet_var(feature);
}
