// Checks a body fully, and tells which faces are at fault. Only the modeler's own files use it.
#pragma once

#include "Faces.h"

namespace modeler {

struct Finding {
  std::string reason;
  FaceList faces;
};
// Tells the first fault that is found. Nothing when the faces make a valid solid, or a valid sheet.
std::optional<Finding> Examine(const FaceList& faces, bool isSolid);

}  // namespace modeler
