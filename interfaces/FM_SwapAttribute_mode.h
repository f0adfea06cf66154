// What becomes of the attributes that a functional specification is told to swap.
#pragma once

enum FM_SwapAttribute_mode : int {
  FM_SwapAttribute_mode_Neutral = 0,
  FM_SwapAttribute_mode_In = 1,
};
