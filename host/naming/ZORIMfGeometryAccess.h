// Faces of a feature's result. Each operation appends and returns the list's size.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMfBRepSelectInitMode.h"

class ZORIGeometricalElement;
using ZORIGeometricalElement_var = ZORHandle<ZORIGeometricalElement>;

class ZORIMfGeometryAccess : public ZORInterface<ZORIMfGeometryAccess> {
 public:
  // An access for each face.
  virtual int GetBReps(ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) = 0;
  // For each face that the feature has in the element's result.
  virtual int GetBReps(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& accesses,
                       ZORMfBRepSelectInitMode mode) = 0;
  // The faces themselves.
  virtual int GetCells(ZORListValZORBaseUnknown_var& cells) = 0;
  virtual int GetCells(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& cells) = 0;
};
using ZORIMfGeometryAccess_var = ZORHandle<ZORIMfGeometryAccess>;
