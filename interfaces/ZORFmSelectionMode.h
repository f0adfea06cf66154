// Further checks of a selected BRep. `_Std` alone asks for none of them.
#pragma once

enum ZORFmSelectionMode : unsigned int {
  ZORFmSelectionMode_Std = 1,
  ZORFmSelectionMode_InSameSFS = 2,  // the BRep must lie in the functional body of the element that uses it
  ZORFmSelectionMode_CheckByCFS = 4,
  ZORFmSelectionMode_WithCycleDetection = 8,
};
