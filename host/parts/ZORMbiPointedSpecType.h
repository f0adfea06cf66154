// Which attributes an analysis of links counts, by their quality.
#pragma once

enum ZORMbiPointedSpecType : int {
  ZORMbiPointedSpecType_In = 1,
  ZORMbiPointedSpecType_Out = 2,
  ZORMbiPointedSpecType_Neutral = 3,
  ZORMbiPointedSpecType_All = 4,
};
