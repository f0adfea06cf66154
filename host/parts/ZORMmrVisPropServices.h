// What users give to whole features in the 3D view, such as a colour.
#pragma once

#include "ZORBaseUnknown.h"

class ZORMmrVisPropServices {
 public:
  // Would copy these properties. Without display there are none.
  static HRESULT ReportGraphicProperties(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean) {
    return source && target ? S_OK : E_FAIL;
  }
};
