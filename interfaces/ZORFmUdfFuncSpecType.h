// The role of a specification that is a user-defined feature. The place where it lies decides.
#pragma once

enum ZORFmUdfFuncSpecType : int {
  ZORFmUdfFuncSpecType_None = 0,
  ZORFmUdfFuncSpecType_InUdfFeatureSet = 1,
  ZORFmUdfFuncSpecType_InFunctionalBody = 2,
  ZORFmUdfFuncSpecType_NotAggregated = 3,
  ZORFmUdfFuncSpecType_InSolidBody = 4,
};
