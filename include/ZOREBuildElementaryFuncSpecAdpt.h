// Builds an elementary functional specification: its result is usually made from the body of its input
// context, a feature that it points to. Its errors show on the functional specification that owns it.
//
// An application derives from this class for each of its types, makes the body in CreateFRTCBody, and
// registers the derived class for ZORIBuild.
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

  // Lists the inputs; the last one is the input context. While the input context has no body, the result is
  // deleted, and the answer is S_FALSE. The answer is S_FALSE, too, but the result stays, while a modifier
  // replaces the dress-up by a shape of its own, or while the specification is imported and its source is
  // off.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                  ZORRawCollint& flags) override;
  // Derived classes append the inputs that come before the input context: in AddContextForReport or, when
  // these are only BReps, in AddBRepContextForReport. Give a flag to every input, or to none.
  virtual HRESULT AddContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                      ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORRawCollint& flags);
  virtual HRESULT AddBRepContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                          ZORListValZORBaseUnknown_var& inputs,
                                          ZORListValZORUnicodeString& keys);

  // The functions below are for use in CreateFRTCBody.
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const;
  HRESULT GetInputHandle(ZORIFmInputHandle** handle) const;
  HRESULT GetListOfInputBrep(ZORListValZORBaseUnknown_var*& breps) const;
  // Gives the body of the last input. This is the input context, if there is one.
  HRESULT GetInputContextBody(const ZORListValZORBaseUnknown_var& inputs,
                              const ZORListValZORBaseUnknown_var& bodies, ZORBody_var& body) const;
};
