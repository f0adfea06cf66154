#include "ZOREBuildOperatedQORGeomContributionAdpt.h"

#include "ArgumentError.h"
#include "TrevalonContributionInternalServices.h"
#include "ZORBody.h"
#include "ZORISpecObject.h"

HRESULT ZOREBuildOperatedQORGeomContributionAdpt::GetContextForReport(ZORListValZORBaseUnknown_var&,
                                                                      ZORListValZORUnicodeString&,
                                                                      ZORISpecObject_var& operated,
                                                                      ZORBoolean& hasResultIn) {
  operated = nullptr;
  // Derived classes make the result in CreateResultingBody also when nothing enters the contribution.
  hasResultIn = TRUE;
  return S_FALSE;
}

HRESULT ZOREBuildOperatedQORGeomContributionAdpt::CreateResultingBody(
    ZORTopData* data, const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
    ZORBody* shape, ZORMfStoreProcReportType&, ZORBody_var& result) {
  result = nullptr;
  return data && shape ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREBuildOperatedQORGeomContributionAdpt::GetOperatedFeature(ZORISpecObject_var& operated, int& kind,
                                                                     ZORISpecObject_var& second) {
  operated = second = nullptr;
  kind = 0;
  if (Failed(TrevalonContributionInternalServices::GetContributionResultOut(this, &second.Receive())) ||
      !second) {
    return E_FAIL;
  }
  // 2: the body goes to `second`.
  kind = 2;
  return S_OK;
}
