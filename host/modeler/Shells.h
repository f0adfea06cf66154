// Which faces hang together over their edges: the lumps of a solid and their cavities, or connected sheets.
// Only the modeler's own files use it.
#pragma once

#include "Faces.h"
#include "Skin.h"

namespace modeler {

std::vector<FaceList> Connect(const FaceList& faces);

// Negative for a cavity.
double VolumeOf(const FaceList& shell);

// Whether all faces hang together, or all that reach into the box do there. Not so when there are none.
bool HangTogether(const Skin& skin);
bool HangTogether(const Tree& loops, const Box& box);

}  // namespace modeler
