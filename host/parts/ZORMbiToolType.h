// Kinds of tools: 2 to 5 are single kinds, while 1, 6, 7 and 8 each stand for several.
#pragma once

enum ZORMbiToolType : int {
  ZORMbiToolType_None = 0,
  ZORMbiToolType_Any = 1,
  ZORMbiToolType_GeometricalSet = 2,
  ZORMbiToolType_OrderedGeometricalSet = 3,
  ZORMbiToolType_MechanicalTool = 4,  // body that isn't hybrid
  ZORMbiToolType_HybridBody = 5,
  ZORMbiToolType_SolidBody = 6,          // any body, hybrid or not
  ZORMbiToolType_SurfacicSet = 7,        // any geometrical set, ordered or not
  ZORMbiToolType_AnyGeometricalSet = 8,  // stands for the same sets as SurfacicSet
};
