// Host base for copying bodies and sets, with all that they hold.
#pragma once

#include "ObjectCCP_SPEC.h"

class ZORPathElement;

class ZORMfBodyCCP : public ObjectCCP_SPEC {
 public:
  // The way to the copied body: what the user selected, else that from the root. With a reference.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
};
