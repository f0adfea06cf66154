// Kind of result asked of an element. Each test accepts its own selection of them.
#pragma once

enum ZORFmResultType : int {
  ZORFmResultType_None = 0,
  ZORFmResultType_Any = 1,
  ZORFmResultType_WithoutResult = 2,  // the general kind
  ZORFmResultType_WithResult = 3,     // solid or surfacic
  ZORFmResultType_Solid = 4,
  ZORFmResultType_Surfacic = 5,
  ZORFmResultType_Import = 6,
  ZORFmResultType_RootSet = 7,
  ZORFmResultType_FunctionalBody = 8,
  ZORFmResultType_Unchecked = 9,          // any main functional set
  ZORFmResultType_OperatedSurfacic = 10,  // of contributions
  ZORFmResultType_Dressup = 11,           // this one and the next: of elements of a combining shape
  ZORFmResultType_Leaf = 12,
  ZORFmResultType_Test = 13,
  ZORFmResultType_Udf = 14,          // user-defined
  ZORFmResultType_ImportSolid = 15,  // from here on: of results to connect
  ZORFmResultType_ImportSurfacic = 16,
  ZORFmResultType_UdfSolid = 17,
  ZORFmResultType_UdfSurfacic = 18,
  ZORFmResultType_ElementarySpec = 19,
};
