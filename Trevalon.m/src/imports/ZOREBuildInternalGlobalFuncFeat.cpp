// The update of a feature inside an import of the first generation.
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
  // The algorithm configuration isn't kept by this feature, but by the import that it lies in.
  HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) override {
    *feature = nullptr;
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildInternalGlobalFuncFeat)
