#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZORBody.h"
#include "ZOREBuildFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfBRepServices.h"

// Builds a prism specification.
class ZOREBuildPrism : public ZORExtension<ZOREBuildPrism, ZOREBuildFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"PrismSpecification"}};

  // A prism is made from its own attributes alone.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&, ZORListValZORBaseUnknown_var&,
                                  ZORListValZORUnicodeString&) override {
    return S_OK;
  }

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    const ZORISpecAttrAccess_var specification(this);
    if (specification->GetDouble(KeyNamed(specification, prism::Height)) <= 0) {
      auto* const error = new ZORMbiInputError("HeightNotPositive", "Prisms");
      return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    }
    body = MakePrism(specification, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildPrism)
