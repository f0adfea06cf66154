// Which boolean operations count as users of a tool. The father of the tool always counts, if it is such an
// operation. `_FatherOrOutsideCFS` also counts operations outside of combining shapes that point to the tool,
// `_FatherOrInsideCFS` those inside. `_Refused` is an argument error.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
