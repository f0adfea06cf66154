// Whether something that holds the element is switched off. The element itself may still be active: in an
// instance of a template or a functional body, or as an elementary specification that was switched on again.
#pragma once

#include "Ancestors.h"
#include "TrevalonActivityServices.h"
#include "ZORMbiActivity.h"

inline bool LiesInInactive(ZORBaseUnknown* element) {
  for (ZORISpecObject_var holder = FatherOf(element); holder; holder = FatherOf(holder)) {
    ZORBoolean isActive = TRUE;
    TrevalonActivityServices::IsActive(holder, isActive, ZORMbiActivity_Geometric);
    if (!isActive) return true;
  }
  return false;
}
