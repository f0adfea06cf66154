// Whether something that holds the element is switched off. The element itself may be active all the same.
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
