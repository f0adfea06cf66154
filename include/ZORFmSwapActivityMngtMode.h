// What happens when a functional feature is activated or deactivated.
#pragma once

enum ZORFmSwapActivityMngtMode : unsigned int {
  ZORFmSwapActivityMngtMode_MechanicalProperties = 1,
  ZORFmSwapActivityMngtMode_MechanicalActivity = 2,
  ZORFmSwapActivityMngtMode_StatusLocalyModifiedMayChange = 4,
  ZORFmSwapActivityMngtMode_MoveBRepFeaturesForColor = 8,
  ZORFmSwapActivityMngtMode_OnlyInternalFuncElem = 16,  // the feature's own activity stays
};
