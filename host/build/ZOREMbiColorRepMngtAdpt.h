// Host base class behind ZORIMbiColorRepMngt: shows nothing.
#pragma once

#include "ZORIMbiColorRepMngt.h"

class ZOREMbiColorRepMngtAdpt : public ZORIMbiColorRepMngt {
 public:
  HRESULT AddRepWithColor(ZOR3DBagRep*, ZORBaseUnknown*, const ZORMbiColor&) override { return E_NOTIMPL; }
};
