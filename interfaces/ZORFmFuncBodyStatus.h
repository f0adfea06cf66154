// Which functional body a creation, a move or an import accepts, and where in it the element goes.
#pragma once

enum ZORFmFuncBodyStatus : unsigned int {
  ZORFmFuncBodyStatus_All_FuncBody = 1,
  ZORFmFuncBodyStatus_OnlyTarget = 2,  // the current body isn't taken in place of the given one
  ZORFmFuncBodyStatus_OnlyEmpty_FuncBody = 4,
  ZORFmFuncBodyStatus_OnlyWithGlobalFeature = 8,  // a body that holds nothing but global specifications
  ZORFmFuncBodyStatus_WithSameVersionLevel = 16,  // has the same effect as the next one
  ZORFmFuncBodyStatus_WithCompatibleVersionLevel = 32,
  ZORFmFuncBodyStatus_DetectMMLCycle = 64,
  ZORFmFuncBodyStatus_DestinationPositionBefore = 128,
  ZORFmFuncBodyStatus_DestinationPositionAfter = 256,
  ZORFmFuncBodyStatus_DestinationPositionInside = 512,
  ZORFmFuncBodyStatus_ForImport = 1024,  // what is received is an import
};
