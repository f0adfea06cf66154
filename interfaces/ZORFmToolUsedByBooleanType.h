// Which boolean operations count as users of a tool: one that is the tool's father does. With two of the
// types, so does one that points to the tool: from outside combining shapes, or from inside. `_Refused` is an
// argument error.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
