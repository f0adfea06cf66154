// Shells and domains: which faces hang together, and which shell is a cavity in which lump. Only the
// modeler's own files use it.
#pragma once

#include <vector>

#include "Modeler.h"

namespace modeler {

using FaceList = std::vector<FaceRef>;

// Faces that hang together.
struct ShellFaces {
  FaceList faces;
  Sums sums;
};

Sums SumOf(const Face& face);
Sums SumUp(const FaceRef* begin, const FaceRef* end);
inline Sums SumUp(const FaceList& faces) { return SumUp(faces.data(), faces.data() + faces.size()); }

// Splits faces into shells that hang together over their edges.
std::vector<ShellFaces> Connect(const FaceList& faces);

// Makes the body of its shells. `vertices` and `openEdges`, those with one face only, must be counted
// already. Throws a Fault when a solid's shell is neither a lump nor a cavity in one.
Ref<Body> Assemble(std::vector<ShellFaces> shells, bool solid, int vertices, int openEdges = 0);

// For a body whose faces were put there by hand: finds its box and what its shells sum up to.
void SumUpShells(Body& body);

}  // namespace modeler
