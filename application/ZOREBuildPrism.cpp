/*
 * Makes the body of a prism by handing the specification, the result and the data to BuildPrism.
 * Nothing is fetched from other specifications on the way.
 */
#include "ZOREBuildPrism.h"

#include "PrismShape.h"
#include "ZORBody.h"

ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildPrism)

HRESULT ZOREBuildPrism::GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&,
                                                ZORListValZORBaseUnknown_var&, ZORListValZORUnicodeString&) {
  // Leaving both lists as they came and returning S_OK says that there are no inputs, which isn't
  // a failure.
  return S_OK;
}

HRESULT ZOREBuildPrism::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                                       const ZORListValZORBaseUnknown_var&,
                                       const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                                       ZORBody_var& body) {
  return BuildPrism(this, frtc, data, body);
}
