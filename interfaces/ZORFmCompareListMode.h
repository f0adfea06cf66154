// Sort key of a list of features.
#pragma once

enum ZORFmCompareListMode : int {
  ZORFmCompareListMode_Name = 1,
  ZORFmCompareListMode_JournalingName = 2,
  ZORFmCompareListMode_Alias = 3,
  ZORFmCompareListMode_ElementNumber = 4,
  ZORFmCompareListMode_ModelerTag = 5,
};
