// A generator is a feature inside a specification that makes one of its results to connect (FRTC).
#include "ZOREFmFuncSpecWithInternalAdpt.h"

#include "ArgumentError.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORISpecObject.h"

HRESULT ZOREFmFuncSpecWithInternalAdpt::GetInternalGeneratorFeature(ZORISpecObject* frtc,
                                                                    ZORISpecObject** generator) const {
  return frtc && generator ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREFmFuncSpecWithInternalAdpt::IsInternalGeneratorFeatureOf(ZORISpecObject* feature,
                                                                     ZORBoolean& answer) const {
  answer = FALSE;
  return feature ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREFmFuncSpecWithInternalAdpt::GetFRTC(ZORISpecObject* generator, ZORISpecObject** frtc) const {
  unsigned int status = 0;
  return TrevalonFRTCServices::GetFunctionalResultToConnect(generator, frtc, status, FALSE);
}

HRESULT ZOREFmFuncSpecWithInternalAdpt::GetAllInternalGeneratorFeature(
    ZORListValZORBaseUnknown_var& generators, ZORListValZORBaseUnknown_var** frtcs) const {
  return TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(GetImpl(), generators,
                                                                                 frtcs);
}

HRESULT ZOREFmFuncSpecWithInternalAdpt::GetInternalGeneratorFeatureINContextAttribute(
    ZORISpecObject* generator, ZORISpecAttrAccess** access, ZORISpecAttrKey** key) const {
  if (!generator || !access || !key) return E_INVALIDARG;
  *access = nullptr;
  *key = nullptr;
  return E_NOTIMPL;
}
