// Specifications whose results are made by generator features inside them. Applications derive from it,
// register their class for ZORIFmFuncSpecWithInternal on their types, and tell which generator makes which
// result.
#pragma once

#include "ZORIFmFuncSpecWithInternal.h"

class ZOREFmFuncSpecWithInternalAdpt : public ZORIFmFuncSpecWithInternal {
 public:
  HRESULT GetInternalGeneratorFeature(ZORISpecObject* frtc, ZORISpecObject** generator) const override;
  HRESULT IsInternalGeneratorFeatureOf(ZORISpecObject* feature, ZORBoolean& answer) const override;
  HRESULT GetFRTC(ZORISpecObject* generator, ZORISpecObject** frtc) const override;
  HRESULT GetAllInternalGeneratorFeature(ZORListValZORBaseUnknown_var& generators,
                                         ZORListValZORBaseUnknown_var** frtcs) const override;
  HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject* generator,
                                                        ZORISpecAttrAccess** access,
                                                        ZORISpecAttrKey** key) const override;
};
