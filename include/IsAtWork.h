// Whether the designer has neither switched the feature off nor hidden it for local work.
#pragma once

#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "ZORMbiActivity.h"

inline bool IsAtWork(ZORBaseUnknown* feature) {
  ZORBoolean isActive = TRUE;
  TrevalonActivityServices::IsActive(feature, isActive, ZORMbiActivity_Geometric);
  return isActive && !Says(&TrevalonBasicServices::IsGhost, feature);
}
