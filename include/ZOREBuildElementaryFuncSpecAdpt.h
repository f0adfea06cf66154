// Builds an elementary functional specification: its result is made from the body of its input context, a
// feature that it points to. Its errors show on the functional specification that owns it.
//
// An application derives from it for each of its types, makes the body in CreateFRTCBody, and registers the
// class for ZORIBuild.
#pragma once

#include "ZOREBuildFuncSpecAdpt.h"

class ZORIFmInputHandle;
class ZORIFunctionalSpecification;

class ZOREBuildElementaryFuncSpecAdpt : public ZOREBuildFuncSpecAdpt {
 public:
  unsigned int BuildBehavior() override;
  ZORMfErrUpdate* CreateUpdateError(ZORError* error, ZORListValZORBaseUnknown_var* features) override;
  void RazUpdateError() override;
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;

  // The input context comes last. S_FALSE while it has no body: then there is no result.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                  ZORRawCollint& flags) override;
  // What a derived class puts before the input context, and the BRep part of that. Give each input a flag, or
  // none.
  virtual HRESULT AddContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                      ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORRawCollint& flags);
  virtual HRESULT AddBRepContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                          ZORListValZORBaseUnknown_var& inputs,
                                          ZORListValZORUnicodeString& keys);

  // For use in CreateFRTCBody.
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const;
  HRESULT GetInputHandle(ZORIFmInputHandle** handle) const;
  HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const;
  // The body of the input context, the last one of the report's inputs.
  HRESULT GetInputContextBody(const ZORListValZORBaseUnknown_var& inputs,
                              const ZORListValZORBaseUnknown_var& bodies, ZORBody_var& body) const;
};
