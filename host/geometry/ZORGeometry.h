// Base of everything that belongs to a geometry factory: bodies, and their faces, edges and vertices.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORGeometry : public ZORRootKind<ZORGeometry> {
 public:
  // Never 0. Two objects of a factory share a tag only if they are faces of the same name, such as a face
  // before and after a rebuild.
  virtual unsigned int GetTag() const = 0;
};
