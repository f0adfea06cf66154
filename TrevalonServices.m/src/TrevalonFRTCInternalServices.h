// Functional results to connect, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class TrevalonFRTCInternalServices {
 public:
  // E_FAIL when the test is not possible, as for a result type that says nothing about them.
  static HRESULT IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                              const ZORFmResultType& type);
};
