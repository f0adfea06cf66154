// Functional sets, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class TrevalonFunctionalSetInternalServices {
 public:
  // Whether the object is a functional set (any, or the one without result) or a root functional set.
  static HRESULT IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
};
