// Functional bodies: which one holds an element, and the main functional set that stands for it.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIFunctionalBody;

class TrevalonFunctionalBodyServices {
 public:
  static HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body);
  // The element's body as main functional set of that result type.
  static HRESULT GetMainFunctionalSet(ZORBaseUnknown* element, ZORISpecObject** mainSet,
                                      const ZORFmResultType& type);
};
