// What users give to whole features in the 3D view, such as a colour.
#pragma once

#include "ZORBaseUnknown.h"

class ZORMmrVisPropServices {
 public:
  // Does nothing: without display there are no such properties.
  static HRESULT ReportGraphicProperties(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean) {
    return source && target ? S_OK : E_FAIL;
  }
};
