// Checks on a selected BRep; with `_Std` alone there are none.
#pragma once

enum ZORFmSelectionMode : unsigned int {
  ZORFmSelectionMode_Std = 1,
  ZORFmSelectionMode_InSameSFS = 2,
  ZORFmSelectionMode_CheckByCFS = 4,
  ZORFmSelectionMode_WithCycleDetection = 8,
};
