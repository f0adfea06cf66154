// Build of dressup contributions. They compute nothing: the result is a copy of what the dressup has made.
// While the dressup takes no part, for example because it is off or hidden, the contribution copies the solid
// that enters it.
#include "ArgumentError.h"
#include "TrevalonBasicServices.h"
#include "ZOREBuildContributionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"

class ZOREBuildDressupContribution
    : public ZORExtension<ZOREBuildDressupContribution, ZOREBuildContributionAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"DressupContribution"}};

  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    if (!configuration) return ArgumentError();
    FM_CopyScopeMode mode = FM_CopyScopeMode_None;
    ZORISpecObject_var source;
    if (Failed(GetScopeAccessRef(mode, &source.Receive(), error))) return E_FAIL;
    if (!source) return DeleteScope(this);

    const ZORISpecObject_var resultOut = TrevalonBasicServices::GetResultOut(this, TRUE);
    if (!resultOut) return E_FAIL;
    return UpdateScopeAndNodes(resultOut, source, configuration, error,
                               ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildDressupContribution)
