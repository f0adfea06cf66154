// Shells and domains: which faces hang together, and which shell is a cavity in which lump. Only the
// modeler's own files use it.
#pragma once

#include <vector>

#include "Modeler.h"

namespace modeler {

using FaceList = std::vector<FaceRef>;

// Faces that hang together, and what they sum up to.
struct ShellFaces {
  explicit ShellFaces(FaceList list);
  FaceList faces;
  double volume = 0;  // negative for a cavity, without meaning for a sheet
  double area = 0;
  int corners = 0;
  Box box;
};

// Splits faces into shells that hang together over their edges.
std::vector<ShellFaces> Connect(const FaceList& faces);

// Makes the body of its shells. `vertices` and `openEdges`, those with one face only, must be counted
// already. Throws a Fault when a solid's shell is neither a lump nor a cavity in one.
Ref<Body> Assemble(std::vector<ShellFaces> shells, bool solid, int vertices, int openEdges = 0);

}  // namespace modeler
