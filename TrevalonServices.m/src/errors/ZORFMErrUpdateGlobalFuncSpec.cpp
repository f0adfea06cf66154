#include "ZORFMErrUpdateGlobalFuncSpec.h"

#include "ZORISpecObject.h"

HRESULT ZORFMErrUpdateGlobalFuncSpec::SetAssociatedGlobalFeature(ZORBaseUnknown* feature) {
  const HRESULT set = ZORFMErrorOnGlobalFuncSpec::SetAssociatedGlobalFeature(feature);
  if (Succeeded(set)) SetAssociatedFeature(feature);
  return set;
}
