// Whether a tool used by a boolean operation is accepted, and where the operation may lie.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
