// Builds contributions of the type OperatedQORGeomContribution: surfacic ones whose result isn't just the
// shape of the specification. Applications derive from this class, and make the body in CreateResultingBody.
#pragma once

#include "ZOREBuildOperatedContributionAdpt.h"

class ZOREBuildOperatedQORGeomContributionAdpt : public ZOREBuildOperatedContributionAdpt {
 public:
  HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                              ZORISpecObject_var& operated, ZORBoolean& hasResultIn) override;
  HRESULT CreateResultingBody(ZORTopData* data, const ZORListValZORBaseUnknown_var& inputs,
                              const ZORListValZORBaseUnknown_var& bodies, ZORBody* shape,
                              ZORMfStoreProcReportType& store, ZORBody_var& result) override;
  HRESULT GetOperatedFeature(ZORISpecObject_var& operated, int& kind, ZORISpecObject_var& second) override;
};
