// Builds a prism specification.
#pragma once

#include "ZOREBuildFuncSpecAdpt.h"
#include "ZORExtension.h"

// Answers ZORIBuild for prisms. The two overrides depend on each other: GetFRTCContextForReport
// lists no inputs, so CreateFRTCBody has to make the body without `inputs` and `bodies`.
class ZOREBuildPrism : public ZORExtension<ZOREBuildPrism, ZOREBuildFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"PrismSpecification"}};

  // A prism is made from its own attributes alone.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  // Without the using-declaration above, this override would hide any overloads of the same name
  // in the base class.
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override;
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;
};
