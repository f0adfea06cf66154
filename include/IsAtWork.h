// Whether neither the feature nor an instance of a template around it is switched off or hidden for local
// work.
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
