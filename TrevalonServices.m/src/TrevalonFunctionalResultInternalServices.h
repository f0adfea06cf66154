// Functional results and sub results, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class TrevalonFunctionalResultInternalServices {
 public:
  // Whether the object is a functional result of the result type; E_FAIL for one without combining shape.
  static HRESULT IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // S_FALSE when it is none.
  static HRESULT IsAFunctionalSubResult(ZORBaseUnknown* object, ZORBoolean& answer,
                                        const ZORFmResultType& type);
};
