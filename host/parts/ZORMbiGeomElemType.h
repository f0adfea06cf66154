// Kinds of geometrical elements that type tests tell apart.
#pragma once

enum ZORMbiGeomElemType : int {
  ZORMbiGeomElemType_Any = 0,
  ZORMbiGeomElemType_Solid = 1,
  ZORMbiGeomElemType_Shape = 2,
  ZORMbiGeomElemType_Volume = 3,
  ZORMbiGeomElemType_Datum = 4,
};
