// How a selected BRep is checked. `_Std` alone means not at all.
#pragma once

enum ZORFmSelectionMode : unsigned int {
  ZORFmSelectionMode_Std = 1,
  ZORFmSelectionMode_InSameSFS = 2,
  ZORFmSelectionMode_CheckByCFS = 4,
  ZORFmSelectionMode_WithCycleDetection = 8,
};
