// Services on untyped values: conversions, and lists whose elements have names.
#pragma once

#include "HResult.h"
#include "ZORUnicodeString.h"

class ZOROmxAny;

class TrevalonOmxAnyBasicServices {
 public:
  // Number of a scope; 0 leaves the value alone and answers S_FALSE.
  static HRESULT ConvertScopeIdToOmxAny(const unsigned int& number, ZOROmxAny& value);
  // Stores the value under the name: added, or in place of the one of that name.
  static HRESULT SetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& value, ZOROmxAny& list);
};
