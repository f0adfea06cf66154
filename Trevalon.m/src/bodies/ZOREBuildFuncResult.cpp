// Build of functional results: each shows the result of its combining shape.
#include "Ancestors.h"
#include "Attribute.h"
#include "PlaceInPart.h"
#include "TrevalonCFSServices.h"
#include "ZOREBuildFmAdpt.h"
#include "ZORExtension.h"
#include "ZORI3DGeometricalElement.h"

class ZOREBuildFuncResult : public ZORExtension<ZOREBuildFuncResult, ZOREBuildFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIBuild::MetaObject, {"FunctionalSolid", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  unsigned int BuildBehavior() override { return ZORMbiBuildBehavior_OrviResultManagementByCFS; }
  ZORBoolean IsResultOfCFS() const override { return TRUE; }
  // A functional result has no algorithms of its own, so no feature has to keep their configuration.
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) override {
    if (feature) *feature = nullptr;
    return S_OK;
  }

  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    if (type == ZORMbiBuildType_Inactive) return DeleteScope(this);
    // In older parts, a functional body without result has a result feature all the same. The next update of
    // the body deletes it.
    const auto body = AncestorOf<ZORIFunctionalBody>(Attribute(this, "_CFS").GetFeature());
    if (body && IsAMainSet(body, ZORFmResultType_WithoutResult)) {
      TrevalonBasicServices::SwapNotUpToDate(body);
      return DeleteScope(this);
    }
    ZORI3DGeometricalElement_var result;
    if (Failed(TrevalonCFSServices::GetCFSResult(this, &result.Receive(), ""))) return E_FAIL;
    const HRESULT code = result ? UpdateScopeAndNodes(this, result, configuration, error) : DeleteScope(this);
    ManageUpdateError(code, error, nullptr, nullptr);
    return code;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildFuncResult)
