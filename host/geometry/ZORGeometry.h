// Base of everything that belongs to a geometry factory: bodies, and their faces, edges and vertices.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORGeometry : public ZORRootKind<ZORGeometry> {
 public:
  // A number by which the factory finds the object again (FindObject); never 0. Faces of the same name share
  // a tag, such as a face before and after a rebuild.
  virtual unsigned int GetTag() const = 0;
};
