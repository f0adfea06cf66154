// Which faces hang together over their edges: the lumps of a solid and their cavities, or connected sheets.
// Only the modeler's own files use it.
#pragma once

#include "Faces.h"
#include "Skin.h"

namespace modeler {

std::vector<FaceList> SplitIntoShells(const FaceList& faces);

// Returns the volume that the shell encloses. It is negative for a cavity.
double VolumeOf(const FaceList& shell);

// Whether all faces are connected over their edges. False when there are none.
bool HangTogether(const Skin& skin);
// The same for the faces that reach into the box. Only edges that reach into it count.
bool HangTogether(const Tree& loops, const Box& box);

}  // namespace modeler
