// How the elements inside a user-defined feature are updated after one of its inputs was replaced.
#pragma once

enum ZORFmUpdateInternalFuncElemMode : unsigned int {
  ZORFmUpdateInternalFuncElemMode_Unknown = 1,
  ZORFmUpdateInternalFuncElemMode_Default = 2,
  ZORFmUpdateInternalFuncElemMode_OnlyBuild = 4,
  ZORFmUpdateInternalFuncElemMode_RattrapIfNecessary = 8,  // link modifiers to the new input first
};
