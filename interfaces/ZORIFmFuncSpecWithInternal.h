// A specification whose results are made by internal generator features. Implemented by applications. An
// FRTC is the result that the specification holds ready for one operand.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttrAccess;

class ZORIFmFuncSpecWithInternal : public ZORInterface<ZORIFmFuncSpecWithInternal> {
 public:
  // Gives the feature that makes the result of an FRTC. The FRTC has no such feature when this fails, or
  // gives null or the FRTC itself.
  virtual HRESULT GetInternalGeneratorFeature(ZORISpecObject* frtc, ZORISpecObject** generator) const = 0;
  virtual HRESULT IsInternalGeneratorFeatureOf(ZORISpecObject* feature, ZORBoolean& answer) const = 0;
  // The FRTC that the generator feeds.
  virtual HRESULT GetFRTC(ZORISpecObject* generator, ZORISpecObject** frtc) const = 0;
  // Appends all generators, and their FRTCs in the same order. `frtcs` may be null. If it points to a null
  // list, a new one can be made, which the caller deletes. Fails when an FRTC has no generator, but still
  // lists the generators of the others.
  virtual HRESULT GetAllInternalGeneratorFeature(ZORListValZORBaseUnknown_var& generators,
                                                 ZORListValZORBaseUnknown_var** frtcs) const = 0;
  // Attribute through which a generator gets its input.
  virtual HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject* generator,
                                                                ZORISpecAttrAccess** access,
                                                                ZORISpecAttrKey** key) const = 0;
};

using ZORIFmFuncSpecWithInternal_var = ZORHandle<ZORIFmFuncSpecWithInternal>;
