// Builds a solid contribution: it adds its shape to the result that enters it.
#pragma once

#include "ZOREBuildOperatedContributionAdpt.h"

class ZOREBuildShapeContributionAdpt : public ZOREBuildOperatedContributionAdpt {
 public:
  HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                              ZORISpecObject_var& operated, ZORBoolean& hasResultIn) override;
  HRESULT CreateResultingBody(ZORTopData* data, const ZORListValZORBaseUnknown_var& inputs,
                              const ZORListValZORBaseUnknown_var& bodies, ZORBody* shape,
                              ZORMfStoreProcReportType& store, ZORBody_var& result) override;
  HRESULT GetOperatedFeature(ZORISpecObject_var& operated, int& kind, ZORISpecObject_var& second) override;
};
