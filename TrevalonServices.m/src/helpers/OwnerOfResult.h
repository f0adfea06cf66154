// The specification that a result to connect belongs to: the elementary specification that has the result or,
// if there is none, the functional specification.
#pragma once

#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"

// Null when the result doesn't tell its specification.
inline ZORBaseUnknown_var OwnerOfResult(const ZORIFunctionalResultToConnect& frtc) {
  ZORIFunctionalSpecification_var specification;
  ZORIElementaryFunctionalSpecification_var efs;
  if (Failed(frtc.GetFunctionalSpecification(&specification.Receive(), &efs.Receive()))) return nullptr;
  return efs ? ZORBaseUnknown_var(efs) : ZORBaseUnknown_var(specification);
}
