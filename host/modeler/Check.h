// The full check of a body, with the faces at fault. Only the modeler's own files use it.
#pragma once

#include "Modeler.h"

namespace modeler {

struct Finding {
  std::string reason;
  std::vector<FaceRef> faces;
};
std::optional<Finding> Examine(const Body& body);

}  // namespace modeler
