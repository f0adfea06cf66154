// Reads and writes the type of combining shape in an import or an instance of a template. An import gets the
// type that its source has. E_FAIL for an element that has no attribute for the type.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORUnicodeString.h"

class TrevalonSynchronizableAttributesServices {
 public:
  // Gives the default type of combining shape as long as the element stores none.
  static HRESULT GetCFSType(ZORBaseUnknown* element, ZORUnicodeString& type);
  static HRESULT SetCFSType(ZORBaseUnknown* element, const ZORUnicodeString& type);
};
