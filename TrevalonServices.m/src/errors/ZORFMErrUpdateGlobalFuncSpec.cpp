/*
 * Keeps an update error's associated feature equal to its global specification, also in a clone.
 */
#include "ZORFMErrUpdateGlobalFuncSpec.h"

#include "ZORISpecObject.h"

HRESULT ZORFMErrUpdateGlobalFuncSpec::SetAssociatedGlobalFeature(ZORBaseUnknown* feature) {
  const HRESULT set = ZORFMErrorOnGlobalFuncSpec::SetAssociatedGlobalFeature(feature);
  if (Succeeded(set)) SetAssociatedFeature(feature);
  return set;
}

HRESULT ZORFMErrUpdateGlobalFuncSpec::Clone(ZORMbiErrUpdate** copy) {
  const HRESULT cloned = ZORFMErrorOnGlobalFuncSpec::Clone(copy);
  ZORBaseUnknown_var specification;
  // Without a readable specification the copy stays as the base class made it, and the answer is
  // still the clone's own.
  if (Failed(cloned) || Failed(GetAssociatedGlobalFeature(&specification.Receive()))) return cloned;
  return static_cast<ZORFMErrUpdateGlobalFuncSpec*>(*copy)->SetAssociatedGlobalFeature(specification);
}
