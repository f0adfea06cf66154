// Which boolean operations count as users of a tool: its father only, or also one that points to it from
// outside or inside combining shapes.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
