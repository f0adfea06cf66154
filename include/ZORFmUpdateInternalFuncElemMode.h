// How the elements inside a functional specification are updated.
#pragma once

enum ZORFmUpdateInternalFuncElemMode : unsigned int {
  ZORFmUpdateInternalFuncElemMode_Unknown = 1,
  ZORFmUpdateInternalFuncElemMode_Default = 2,
  ZORFmUpdateInternalFuncElemMode_OnlyBuild = 4,
  ZORFmUpdateInternalFuncElemMode_RattrapIfNecessary = 8,  // link modifiers to the new input first
};
