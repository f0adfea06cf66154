// How faces are found in the loops of a body. Only the modeler's own files use it.
//
// A hole belongs to the smallest loop around it that has its origin and lies in its plane.
#pragma once

#include "Modeler.h"

namespace modeler {

using FaceList = std::vector<FaceRef>;

// The faces that reach into the box, with those of their holes that do.
FaceList FacesIn(const Tree& loops, const Box& box);
Loops LoopsOf(const FaceList& faces);

}  // namespace modeler
