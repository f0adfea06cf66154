// Finds the faces that the loops of a body make. Only the modeler's own files use it.
//
// A hole belongs to the smallest loop around it that lies in the same plane and has the same origin, which
// tells where a face comes from (see Loop.h).
#pragma once

#include "Modeler.h"

namespace modeler {

using FaceList = std::vector<FaceRef>;

// Returns all faces that reach into the box, and some others. Holes that lie elsewhere are left out.
FaceList FacesIn(const Tree& loops, const Box& box);
Loops LoopsOf(const FaceList& faces);

}  // namespace modeler
