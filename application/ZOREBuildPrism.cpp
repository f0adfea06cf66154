#include "ZOREBuildPrism.h"

#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfBRepServices.h"

ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildPrism)

HRESULT ZOREBuildPrism::GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&,
                                                ZORListValZORBaseUnknown_var&, ZORListValZORUnicodeString&) {
  return S_OK;
}

HRESULT ZOREBuildPrism::CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                                       const ZORListValZORBaseUnknown_var&,
                                       const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                                       ZORBody_var& body) {
  const ZORISpecAttrAccess_var specification(this);
  if (specification->GetDouble(KeyNamed(specification, prism::Height)) <= 0) {
    auto* const error = new ZORMbiInputError("HeightNotPositive", "Prisms");
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
  body = MakePrism(specification, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
  return S_OK;
}
