// Finds which faces hang together over their edges. They make the lumps and cavities of a solid, or the
// separate pieces of a sheet. Only the modeler's own files use it.
#pragma once

#include "Faces.h"
#include "Skin.h"

namespace modeler {

std::vector<FaceList> SplitIntoShells(const FaceList& faces);

// Returns the volume that the shell encloses. It is negative for a cavity.
double VolumeOf(const FaceList& shell);

// Whether all faces are connected over their edges. False when there are none.
bool HangTogether(const Skin& skin);
// Whether the faces in and near the box are connected over their edges. Only edges whose own boxes touch this
// box count.
bool HangTogether(const Tree& loops, const Box& box);

}  // namespace modeler
