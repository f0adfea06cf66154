// Search of functional specifications and contributions.
#pragma once

enum ZORFmSearch : unsigned int {
  ZORFmSearch_Std = 1,
  ZORFmSearch_OnlyBasic = 2,
  ZORFmSearch_OnlyDressup = 4,
  ZORFmSearch_OnlyBasicOrDressup = 8,  // a bit of its own, tested after the two before it
  ZORFmSearch_OnlyInternal = 16,
  ZORFmSearch_AllChildrenInCFE = 32,
  ZORFmSearch_FuncSpecPointedByContrib = 64,  // the owning specification, not its whole body
  ZORFmSearch_AllFuncSpecInFuncBody = 128,
  ZORFmSearch_AllFuncSpecUDFTemplate = 256,
  ZORFmSearch_AllInternalFuncSpecInUDF = 512,
  ZORFmSearch_OrderedList = 1024,  // in tree order
};
