// A prism that comes out of a template as a free feature contributes to the body that it was put into.
#include "PlaceInPart.h"
#include "ZOREUdfExternalViewFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREUdfExternalViewPrism
    : public ZORExtension<ZOREUdfExternalViewPrism, ZOREUdfExternalViewFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfExternalView::MetaObject, {"PrismSpecification"}};

  HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) override {
    const HRESULT restored = ZOREUdfExternalViewFuncSpecAdpt::RestoreOnInstanciation(features, mode);
    if (Failed(restored) || !BodyOf(GetImpl())) return restored;
    return ZORIFunctionalSpecification_var(GetImpl())->ManageAllContributions();
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewPrism)
