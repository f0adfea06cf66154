// Faces of a feature's result. Each operation appends to the list, and returns its size, or 0 on failure.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMfBRepSelectInitMode.h"

class ZORIGeometricalElement;
using ZORIGeometricalElement_var = ZORHandle<ZORIGeometricalElement>;

class ZORIMfGeometryAccess : public ZORInterface<ZORIMfGeometryAccess> {
 public:
  // Appends a selection of each face.
  virtual int GetBReps(ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) = 0;
  // Appends selections only of the faces that this feature has made in the result of `element`.
  virtual int GetBReps(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& accesses,
                       ZORMfBRepSelectInitMode mode) = 0;
  // Appends the faces themselves.
  virtual int GetCells(ZORListValZORBaseUnknown_var& cells) = 0;
  // Appends only the faces that this feature has made in the result of `element`.
  virtual int GetCells(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& cells) = 0;
};
using ZORIMfGeometryAccess_var = ZORHandle<ZORIMfGeometryAccess>;
