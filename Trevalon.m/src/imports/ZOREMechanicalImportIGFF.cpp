// Tells about the links of features inside an import, for example whether their results are up to
// date with the source. Each of these features stands for a global specification of the source.
#include "TrevalonImportInterfaceServices.h"
#include "ZORError.h"
#include "ZORISpecObject.h"
#include "ZORMfGeometricalElementImport.h"

class ZOREMechanicalImportIGFF
    : public ZORExtension<ZOREMechanicalImportIGFF, ZORMfGeometricalElementImport> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"InternalGlobalFuncFeat"}};

  int IsResultSynchronized() override {
    ZORBoolean synchronized = FALSE;
    // 2: unknown.
    if (Failed(TrevalonImportInterfaceServices::IsResultSynchronizedIGFF(this, synchronized))) return 2;
    return synchronized ? 1 : 0;
  }
  HRESULT SynchronizeResult(int force) override {
    ZORError* error = nullptr;
    const HRESULT code =
        TrevalonImportInterfaceServices::SynchronizeResultIGFF(this, force ? TRUE : FALSE, error);
    if (Failed(code) && error) ZORError::Throw(error, __FILE__, __LINE__);
    return code;
  }
  ZORISpecObject_var GetSelectedFeatureInSourceProduct() override {
    return TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProductIGFF(this);
  }
};
ZOR_REGISTER_TIE(ZORIMechanicalImportInternal, ZOREMechanicalImportIGFF)
ZOR_REGISTER_TIE(ZORIMfImport, ZOREMechanicalImportIGFF)
