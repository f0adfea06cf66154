// Elements of combining shapes, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class TrevalonCFEInternalServices {
 public:
  static HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
};
