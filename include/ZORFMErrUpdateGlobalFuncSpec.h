// Update error that names the global functional specification concerned.
#pragma once

#include "ZORFMErrorOnGlobalFuncSpec.h"
#include "ZORMbiErrUpdate.h"

class ZORFMErrUpdateGlobalFuncSpec
    : public ZORFMErrorOnGlobalFuncSpec<ZORFMErrUpdateGlobalFuncSpec, ZORMbiErrUpdate> {
 public:
  using ZORFMErrorOnGlobalFuncSpec::ZORFMErrorOnGlobalFuncSpec;

  // The specification becomes the feature concerned by the update error as well.
  HRESULT SetAssociatedGlobalFeature(ZORBaseUnknown* feature);
  // The copy is an error of the global specification again, even if the original was put on another feature
  // since.
  HRESULT Clone(ZORMbiErrUpdate** copy) override;
};
