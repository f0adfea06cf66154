// The quality that the attributes of a functional specification are switched to.
#pragma once

enum FM_SwapAttribute_mode : int {
  FM_SwapAttribute_mode_Neutral = 0,
  FM_SwapAttribute_mode_In = 1,
};
