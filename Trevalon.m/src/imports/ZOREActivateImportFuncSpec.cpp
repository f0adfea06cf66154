// Activity of an import's link: a link that is switched off isn't synchronized.
#include "TrevalonImportServices.h"
#include "ZORExtension.h"
#include "ZORIActivateInternal.h"

class ZOREActivateImportFuncSpec : public ZORExtension<ZOREActivateImportFuncSpec, ZORIActivateInternal> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIActivateInternal::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT ActivateStatus(int& status) override {
    return TrevalonImportServices::ActivateStatus(this, status);
  }
  HRESULT Activate() override { return TrevalonImportServices::SwapActivity(this, TRUE); }
  HRESULT Deactivate() override { return TrevalonImportServices::SwapActivity(this, FALSE); }
};
ZOR_REGISTER_BOA(ZORIActivateInternal, ZOREActivateImportFuncSpec)
