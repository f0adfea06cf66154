// Tells the host which features of a functional element carry bodies.
#pragma once

#include "ZOREMbiBRepMngtAdpt.h"

class ZOREMbiBRepMngtFMAdpt : public ZOREMbiBRepMngtAdpt {
 public:
  HRESULT GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var& features,
                                  ZORListValZORUnicodeString& roles) const override;
};
