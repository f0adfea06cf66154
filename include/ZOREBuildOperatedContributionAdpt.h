// Builds a contribution: combines the result that enters it ("result in") with the shape of its specification
// into the result that leaves it ("result out"). While the specification takes no part, or has no shape,
// "result in" is handed on as it is. Derived classes tell what is combined, and how.
#pragma once

#include "ZOREBuildContributionAdpt.h"

class ZOREBuildOperatedContributionAdpt : public ZOREBuildContributionAdpt {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;

  // Tells the inputs of the report with their keys. `operated`: a result whose old body must go before the
  // new one comes. `hasResultIn`: FALSE when the result is only a copy of the contribution's shape, as
  // nothing enters the contribution.
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORISpecObject_var& operated, ZORBoolean& hasResultIn);
  // Makes the body that leaves the contribution, its "result out". S_FALSE without a body: that result is
  // empty.
  virtual HRESULT CreateResultingBody(ZORTopData* data, const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORBaseUnknown_var& bodies, ZORBody* shape,
                                      ZORMfStoreProcReportType& store, ZORBody_var& result);
  // Tells the feature that receives the body: `operated` with kind 1, `second` with kind 2. The kind is also
  // the mode of the report.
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
