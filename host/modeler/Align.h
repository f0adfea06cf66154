// Closes gaps before a boolean operation. Where a face lies almost in the plane of a face of the other body,
// what is left between them would be a sliver, and the next operations could no longer tell what lies on
// what. So the second body's face moves into the plane of the first's. Only the modeler's own files use it.
#pragma once

#include "Modeler.h"

namespace modeler {

// Returns the second body with some of its faces moved a little, into planes of the first one's faces. If no
// face has to move, returns the very same body.
BodyRef Align(const Body& first, const BodyRef& second);

}  // namespace modeler
