// General services on functional elements.
#pragma once

#include "ZORLists.h"

class TrevalonServices {
 public:
  // The operand under which an element counts and, when asked for, the combining-shape element of that
  // operand, which the caller presets to null.
  static HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand,
                                ZORBaseUnknown** cfe = nullptr);
};
