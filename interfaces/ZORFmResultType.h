// Kinds of elements and of their results. Each operation knows only some of them.
#pragma once

enum ZORFmResultType : int {
  ZORFmResultType_None = 0,
  ZORFmResultType_Any = 1,
  ZORFmResultType_WithoutResult = 2,  // no result, as MainFunctionalSet; for specifications the same as Any
  ZORFmResultType_WithResult = 3,     // solid or surfacic; for specifications only surfacic
  ZORFmResultType_Solid = 4,
  ZORFmResultType_Surfacic = 5,
  ZORFmResultType_Import = 6,
  ZORFmResultType_RootSet = 7,
  ZORFmResultType_FunctionalBody = 8,
  ZORFmResultType_Unchecked = 9,          // any functional body
  ZORFmResultType_OperatedSurfacic = 10,  // only for contributions
  ZORFmResultType_Dressup = 11,
  ZORFmResultType_Leaf = 12,  // only for elements of a combining shape
  ZORFmResultType_Test = 13,
  ZORFmResultType_Udf = 14,          // of a user-defined feature
  ZORFmResultType_ImportSolid = 15,  // this and the following ones: only for results to connect
  ZORFmResultType_ImportSurfacic = 16,
  ZORFmResultType_UdfSolid = 17,
  ZORFmResultType_UdfSurfacic = 18,
  ZORFmResultType_ElementarySpec = 19,
};
