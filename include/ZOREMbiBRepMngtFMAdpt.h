// Tells which features hold or make the bodies of a functional element.
#pragma once

#include "ZOREMbiBRepMngtAdpt.h"

class ZOREMbiBRepMngtFMAdpt : public ZOREMbiBRepMngtAdpt {
 public:
  HRESULT GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var& features,
                                  ZORListValZORUnicodeString& roles) const override;
};
