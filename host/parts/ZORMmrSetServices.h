#pragma once

#include "ZORLists.h"

class ZORMmrSetServices {
 public:
  // Whether the outermost set or body that holds the feature is ordered: S_OK yes, S_FALSE no, E_FAIL when
  // there is none. Hybrid bodies are ordered, other bodies aren't.
  static HRESULT IsInsideOrderedRoot(ZORISpecObject* feature);
};
