// The type of functional body that a combining shape needs.
#pragma once

enum ZORFmFuncBodyType : int {
  ZORFmFuncBodyType_Default = 0,  // no type is known
  ZORFmFuncBodyType_None = 1,
  ZORFmFuncBodyType_Solid = 2,
  ZORFmFuncBodyType_Surfacic = 3,
  ZORFmFuncBodyType_Old = 4,  // templates call it "OLD"
};
