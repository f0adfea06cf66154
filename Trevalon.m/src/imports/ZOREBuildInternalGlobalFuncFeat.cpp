// The update of features inside an import, each of which stands for a global specification of the source.
#include "SynchronizeInternalImport.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonMMLServices.h"
#include "ZOREBuildFmAdpt.h"
#include "ZORExtension.h"
#include "ZORMfErrUpdate.h"

class ZOREBuildInternalGlobalFuncFeat
    : public ZORExtension<ZOREBuildInternalGlobalFuncFeat, ZOREBuildFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"InternalGlobalFuncFeat"}};

  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration*, ZORMfErrUpdate*& error,
                        ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    ZORBoolean inStep = FALSE, isActive = FALSE;
    const bool mustFollow =
        TrevalonImportInterfaceServices::IsImportIGFF(this) &&
        Succeeded(TrevalonImportInterfaceServices::IsResultSynchronizedIGFF(this, inStep)) &&
        Succeeded(TrevalonMMLServices::GetActivityStatusMML(this, isActive)) && isActive && !inStep;
    const HRESULT code = mustFollow ? SynchronizeInternalImport(this) : S_OK;
    ManageUpdateError(code, error, nullptr, nullptr);
    return code;
  }
  // This build uses no algorithm configuration, so no feature has to keep one.
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) override {
    *feature = nullptr;
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildInternalGlobalFuncFeat)
