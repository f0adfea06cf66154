// Kinds of tools. A tool's own kind is one of 2 to 5; the others stand for several.
#pragma once

enum ZORMbiToolType : int {
  ZORMbiToolType_None = 0,
  ZORMbiToolType_Any = 1,
  ZORMbiToolType_GeometricalSet = 2,
  ZORMbiToolType_OrderedGeometricalSet = 3,
  ZORMbiToolType_MechanicalTool = 4,  // body that isn't hybrid
  ZORMbiToolType_HybridBody = 5,
  ZORMbiToolType_SolidBody = 6,          // 4 or 5
  ZORMbiToolType_SurfacicSet = 7,        // 2 or 3
  ZORMbiToolType_AnyGeometricalSet = 8,  // 2 or 3
};
