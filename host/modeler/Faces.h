// Finds the faces that the loops of a body make. Only the modeler's own files use it.
//
// A hole belongs to the smallest loop around it that has the same origin and lies in the same plane.
#pragma once

#include "Modeler.h"

namespace modeler {

using FaceList = std::vector<FaceRef>;

// Returns the faces that reach into the box, and some that almost do. Holes that lie elsewhere are left out.
FaceList FacesIn(const Tree& loops, const Box& box);
Loops LoopsOf(const FaceList& faces);

}  // namespace modeler
