// Functional body that a combining shape wants.
#pragma once

enum ZORFmFuncBodyType : int {
  ZORFmFuncBodyType_Default = 0,  // none declared
  ZORFmFuncBodyType_None = 1,
  ZORFmFuncBodyType_Solid = 2,
  ZORFmFuncBodyType_Surfacic = 3,
  ZORFmFuncBodyType_Old = 4,  // "OLD" in catalogs
};
