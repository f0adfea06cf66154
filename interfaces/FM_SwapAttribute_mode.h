// The quality that attributes get: a change of an `in` attribute puts its feature out of date, a change of a
// neutral one doesn't.
#pragma once

enum FM_SwapAttribute_mode : int {
  FM_SwapAttribute_mode_Neutral = 0,
  FM_SwapAttribute_mode_In = 1,
};
