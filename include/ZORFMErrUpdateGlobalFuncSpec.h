// Update error that names the global functional specification concerned.
#pragma once

#include "ZORFMErrorOnGlobalFuncSpec.h"
#include "ZORMbiErrUpdate.h"

class ZORFMErrUpdateGlobalFuncSpec
    : public ZORFMErrorOnGlobalFuncSpec<ZORFMErrUpdateGlobalFuncSpec, ZORMbiErrUpdate> {
 public:
  using ZORFMErrorOnGlobalFuncSpec::ZORFMErrorOnGlobalFuncSpec;

  // Sets the global specification that the error names. The update error then also concerns this feature.
  HRESULT SetAssociatedGlobalFeature(ZORBaseUnknown* feature);
  // The copy concerns the global specification, even if the original concerns another feature.
  HRESULT Clone(ZORMbiErrUpdate** copy) override;
};
