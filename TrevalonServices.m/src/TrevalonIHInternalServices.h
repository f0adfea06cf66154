// Input handles of functional specifications, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonIHInternalServices {
 public:
  static HRESULT IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer);
};
