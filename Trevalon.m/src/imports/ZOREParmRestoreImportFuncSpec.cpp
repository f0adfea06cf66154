// After loading, imports get their parameters again, and hear again of sources that are open.
#include "ZOREParmRestoreFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmInit.h"

class ZOREParmRestoreImportFuncSpec
    : public ZORExtension<ZOREParmRestoreImportFuncSpec, ZOREParmRestoreFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIParmRestore::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT Restore() override {
    const HRESULT restored = ZOREParmRestoreFuncSpecAdpt::Restore();
    const ZORIFmInit_var init(GetImpl());
    if (init) init->InitInternalContext("XUMCallBack_DeleteSource");
    return restored;
  }
};
ZOR_REGISTER_BOA(ZORIParmRestore, ZOREParmRestoreImportFuncSpec)
