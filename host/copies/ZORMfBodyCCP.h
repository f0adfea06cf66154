// Host base for copying bodies and sets.
#pragma once

#include "ObjectCCP_SPEC.h"

class ZORPathElement;

class ZORMfBodyCCP : public ObjectCCP_SPEC {
 public:
  // The path that the user selected, if it leads to the source or through it. Else the path from the root to
  // the source. The caller releases the path.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
};
