// What the selection becomes when local work starts, and what the other elements become.
#pragma once

enum ZORFmGhostActivationPropagation : int {
  ZORFmGhostActivationPropagation_SelectionLocal = 0,  // the rest becomes ghost
  ZORFmGhostActivationPropagation_SelectionGhost = 1,  // the rest becomes local
  ZORFmGhostActivationPropagation_OnlySelection = 2,   // becomes local; the rest stays
};
