// Base of everything that a geometry factory holds: bodies, and their faces, edges and vertices.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORGeometry : public ZORRootKind<ZORGeometry> {
 public:
  // Unique in the factory, never 0 there. A face that keeps its name keeps its tag over a rebuild.
  virtual unsigned int GetTag() const = 0;
};
