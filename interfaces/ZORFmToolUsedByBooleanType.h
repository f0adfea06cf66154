// Which boolean operations count as users of a tool: only one that is its father, or also one that points to
// the tool from outside or inside combining shapes. `_Refused` is an argument error.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
