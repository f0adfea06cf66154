// Type of the combining shape that an imported or user-defined specification follows, as the element keeps
// it. E_FAIL for an element that keeps none.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

class TrevalonSynchronizableAttributesServices {
 public:
  // The default type until one is set.
  static HRESULT GetCFSType(ZORBaseUnknown* element, ZORUnicodeString& type);
  static HRESULT SetCFSType(ZORBaseUnknown* element, const ZORUnicodeString& type);
};
