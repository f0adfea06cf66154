// Host base class behind ZORIMbiBRepMngt: knows of no feature with a body.
#pragma once

#include "ZORIMbiBRepMngt.h"

class ZOREMbiBRepMngtAdpt : public ZORIMbiBRepMngt {
 public:
  HRESULT GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var&, ZORListValZORUnicodeString&) const override {
    return E_NOTIMPL;
  }
};
