// Local work hides specifications as ghosts. This tells what becomes of the selected ones, and of the others.
#pragma once

enum ZORFmGhostActivationPropagation : int {
  ZORFmGhostActivationPropagation_SelectionLocal = 0,  // the others become ghosts
  ZORFmGhostActivationPropagation_SelectionGhost = 1,  // the others are shown
  ZORFmGhostActivationPropagation_OnlySelection = 2,   // the selected ones are shown; the others stay
};
