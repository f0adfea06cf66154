#include "ZOREUdfExternalViewFMAdpt.h"
#include "ZORExtension.h"

// Tells templates that a result to connect can't be the main output, by which an instance is shown.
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
