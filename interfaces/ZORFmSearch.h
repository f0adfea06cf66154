// Which functional specifications, contributions or elements of a combining shape a search finds.
#pragma once

enum ZORFmSearch : unsigned int {
  ZORFmSearch_Std = 1,
  ZORFmSearch_OnlyBasic = 2,
  ZORFmSearch_OnlyDressup = 4,
  ZORFmSearch_OnlyBasicOrDressup = 8,  // a bit of its own, read when neither of the two above is set
  ZORFmSearch_OnlyInternal = 16,
  ZORFmSearch_AllChildrenInCFE = 32,
  // For an element (CFE), finds only the specifications that contribute to it, and for a contribution only
  // the one that it belongs to.
  ZORFmSearch_FuncSpecPointedByContrib = 64,
  ZORFmSearch_AllFuncSpecInFuncBody = 128,
  ZORFmSearch_AllFuncSpecUDFTemplate = 256,
  ZORFmSearch_AllInternalFuncSpecInUDF = 512,
  ZORFmSearch_OrderedList = 1024,  // no effect
};
