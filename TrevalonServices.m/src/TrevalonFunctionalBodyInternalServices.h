// Functional bodies and main functional sets, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class TrevalonFunctionalBodyInternalServices {
 public:
  // Whether the element is a main functional set, or a functional body, of the result type.
  static HRESULT IsAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
};
