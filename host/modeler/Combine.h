// The boolean operation where nothing almost touches. Only the modeler's own files use it.
#pragma once

#include "Modeler.h"

namespace modeler {

// Nothing when something almost touches, so that more care is needed.
std::optional<BodyRef> CombineCleanly(const BodyRef& first, const BodyRef& second, Operation operation);

}  // namespace modeler
