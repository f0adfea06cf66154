// Where to look for the boolean operation that uses a tool. The father of the tool is always looked at. An
// operation that only points to the tool is found where the name tells: outside or inside of a combining
// shape. `_Refused` is an argument error.
#pragma once

enum ZORFmToolUsedByBooleanType : int {
  ZORFmToolUsedByBooleanType_Refused = 0,
  ZORFmToolUsedByBooleanType_FatherOrOutsideCFS = 1,
  ZORFmToolUsedByBooleanType_FatherOnly = 2,
  ZORFmToolUsedByBooleanType_FatherOrInsideCFS = 3,
};
