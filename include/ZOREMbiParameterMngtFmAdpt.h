// Tells the host which attributes of a specification or input handle the designer sees as parameters.
#pragma once

#include "ZOREMbiParameterMngtAdpt.h"

class ZOREMbiParameterMngtFmAdpt : public ZOREMbiParameterMngtAdpt {
 public:
  HRESULT IsAFeatureWithExposedAttrKeys(ZORBoolean& is) const override;
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys, unsigned char withPointed,
                             ZORListValZORBaseUnknown_var** holders,
                             ZORListValZORUnicodeString** names) const override;
  HRESULT GetSpecificAttributeType(const ZORUnicodeString& name,
                                   ZORMbiSpecificAttributeType& type) const override;
};
