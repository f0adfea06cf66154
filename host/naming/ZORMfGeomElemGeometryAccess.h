// Host default of ZORIMfGeometryAccess on all geometry; libraries derive from it.
#pragma once

#include "ZORExtension.h"
#include "ZORIMfGeometryAccess.h"

// The overloads without an element list the whole result of the extended object, whoever made its
// faces. Those with an element list the faces that the extended object made in that element's
// result. They append and don't clear.
class ZORMfGeomElemGeometryAccess : public ZORExtension<ZORMfGeomElemGeometryAccess, ZORIMfGeometryAccess> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"GeometricalElement3D"}};

  int GetBReps(ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) override;
  int GetBReps(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& accesses,
               ZORMfBRepSelectInitMode mode) override;
  int GetCells(ZORListValZORBaseUnknown_var& cells) override;
  int GetCells(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& cells) override;
};
