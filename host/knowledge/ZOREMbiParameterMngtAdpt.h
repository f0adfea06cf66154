// Host base class behind ZORIMbiParameterMngt: exposes nothing, and knows no attribute by its name.
#pragma once

#include "ZORIMbiParameterMngt.h"

class ZOREMbiParameterMngtAdpt : public ZORIMbiParameterMngt {
 public:
  HRESULT IsAFeatureWithExposedAttrKeys(ZORBoolean&) const override { return S_FALSE; }
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var&, unsigned char, ZORListValZORBaseUnknown_var**,
                             ZORListValZORUnicodeString**) const override {
    return S_FALSE;
  }
  HRESULT GetSpecificAttributeType(const ZORUnicodeString&, ZORMbiSpecificAttributeType&) const override {
    return S_FALSE;
  }
};
