// Builds a contribution: its own scope becomes a copy of the shape, then its result out becomes the result in
// combined with that shape, or a copy of one of them. What is combined, and how, the derived classes tell.
#pragma once

#include "ZOREBuildContributionAdpt.h"

class ZOREBuildOperatedContributionAdpt : public ZOREBuildContributionAdpt {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;

  // Inputs of the report with their keys. `operated`: a result whose old body must go before the build.
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORISpecObject_var& operated, ZORBoolean& hasResultIn);
  // Body of the result out; S_FALSE without a body: it is empty.
  virtual HRESULT CreateResultingBody(ZORTopData* data, const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORBaseUnknown_var& bodies, ZORBody* shape,
                                      ZORMfStoreProcReportType& store, ZORBody_var& result);
  // The feature that receives the body. Kind 1: `operated`; kind 2: `second`. It is the mode of the report.
  virtual HRESULT GetOperatedFeature(ZORISpecObject_var& operated, int& kind, ZORISpecObject_var& second);

  void DumpSpecInfosDebug();

 private:
  HRESULT BuildShape(ZORSoftwareConfiguration* configuration, FM_CopyScopeMode& mode, ZORMfErrUpdate*& error);
  HRESULT BooleanOperationWithContext(ZORSoftwareConfiguration* configuration,
                                      const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORUnicodeString& keys,
                                      const ZORListValZORBaseUnknown_var& bodies, const ZORBody_var& shape,
                                      ZORMfErrUpdate*& error);
  HRESULT CopyBodyResultIN(ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error);
  HRESULT CopyBodyShape(ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error);
  HRESULT CopyToResultOut(ZORBaseUnknown* source, ZORSoftwareConfiguration* configuration,
                          ZORMfErrUpdate*& error);
};
