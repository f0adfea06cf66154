// Host base for copying bodies and sets, with all that they hold.
#pragma once

#include "ObjectCCP_SPEC.h"

class ZORPathElement;

class ZORMfBodyCCP : public ObjectCCP_SPEC {
 public:
  // The path to the copied body: the one that the user selected, else the one from the root. The caller
  // releases it.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
};
