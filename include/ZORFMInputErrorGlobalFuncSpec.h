// Input error that names the global functional specification concerned. Raised by applications; the update
// error made of it is a ZORFMErrUpdateGlobalFuncSpec.
#pragma once

#include "ZORFMErrorOnGlobalFuncSpec.h"
#include "ZORMbiInputError.h"

class ZORFMInputErrorGlobalFuncSpec
    : public ZORFMErrorOnGlobalFuncSpec<ZORFMInputErrorGlobalFuncSpec, ZORMbiInputError> {
 public:
  using ZORFMErrorOnGlobalFuncSpec::ZORFMErrorOnGlobalFuncSpec;
};
