#include "ZOREUdfExternalViewFMAdpt.h"
#include "ZORExtension.h"

// An instance of a template never shows itself by one of the results that it hands to the combining shape.
class ZOREUdfExternalViewFRTC : public ZORExtension<ZOREUdfExternalViewFRTC, ZOREUdfExternalViewFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIUdfExternalView::MetaObject, {"FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};

  HRESULT GetSpecificInputs(ZORListValZORBaseUnknown_var*&) override { return S_OK; }
  HRESULT CanBeMainOutput(ZORBoolean& can) override {
    can = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewFRTC)
