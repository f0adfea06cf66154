// A boolean operation that gives up when the bodies almost touch. Only the modeler's own files use it.
#pragma once

#include "Modeler.h"

namespace modeler {

// Combines two solids. When nothing is left of them, the answer is a null body. When they can't be combined
// cleanly, the answer is std::nullopt: call Combine then, which takes more care.
std::optional<BodyRef> CombineCleanly(const BodyRef& first, const BodyRef& second, Operation operation);

}  // namespace modeler
