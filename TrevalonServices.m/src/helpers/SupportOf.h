// The feature on whose result a kept selection stands; null when it has none.
#pragma once

#include "HostFrame.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"

inline ZORISpecObject_var SupportOf(const ZORIMfBRep_var& brep) {
  ZORISpecObject_var support;
  if (brep) InHostFrame([&] { return brep->GetSupport(support.Receive()); });
  return support;
}
