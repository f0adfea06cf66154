// A boolean operation for bodies that don't almost touch. Only the modeler's own files use it.
#pragma once

#include "Modeler.h"

namespace modeler {

// Combines two solids; null when nothing is left. When the solids almost touch somewhere, the answer has no
// value: call Combine then, which takes more care.
std::optional<BodyRef> CombineCleanly(const BodyRef& first, const BodyRef& second, Operation operation);

}  // namespace modeler
