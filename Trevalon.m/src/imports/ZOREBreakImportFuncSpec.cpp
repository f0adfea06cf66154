// Cuts the link of an import for good.
#include "TrevalonImportInterfaceServices.h"
#include "ZORExtension.h"
#include "ZORIBreak.h"

class ZOREBreakImportFuncSpec : public ZORExtension<ZOREBreakImportFuncSpec, ZORIBreak> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBreak::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT BreakStatus(int& status) override {
    return TrevalonImportInterfaceServices::BreakLinkStatus(this, status);
  }
  HRESULT Break() override { return TrevalonImportInterfaceServices::BreakLink(this); }
};
ZOR_REGISTER_BOA(ZORIBreak, ZOREBreakImportFuncSpec)
