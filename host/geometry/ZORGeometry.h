// Base of everything that a geometry factory holds: bodies, and their faces, edges and vertices.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORGeometry : public ZORRootKind<ZORGeometry> {
 public:
  // Never 0. Two objects of a factory share a tag only if they are faces of the same name: so a face that
  // keeps its name keeps its tag over a rebuild.
  virtual unsigned int GetTag() const = 0;
};
