// Whether local work hides or shows the selected specifications, and what becomes of the others.
#pragma once

enum ZORFmGhostActivationPropagation : int {
  ZORFmGhostActivationPropagation_SelectionLocal = 0,  // the others become ghosts
  ZORFmGhostActivationPropagation_SelectionGhost = 1,  // the others are shown
  ZORFmGhostActivationPropagation_OnlySelection = 2,   // the selected ones are shown; the others stay
};
