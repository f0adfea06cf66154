// Whether the feature is neither switched off nor hidden for local work. If it lies in an instance of a
// template, the same must be true of the instance.
#pragma once

#include "Ancestors.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiActivity.h"

inline bool IsAtWork(ZORBaseUnknown* feature) {
  ZORBoolean isActive = TRUE;
  TrevalonActivityServices::IsActive(feature, isActive, ZORMbiActivity_Geometric);
  if (!isActive || Says(&TrevalonBasicServices::IsGhost, feature)) return false;
  const auto instance = AncestorOf<ZORIUdfFeature>(feature);
  return !instance || IsAtWork(instance);
}
