#include "ZORIFunctionalUIServices.h"

#include "ZOR3DBagRep.h"
#include "ZOR4x4Matrix.h"
#include "ZORError.h"
#include "ZORMfGNServices.h"
#include "ZORTrace.h"

namespace {

ZORTraceKind TraceKind(ZORErrorType type) {
  switch (type) {
    case ZORErrorTypeWarning:
      return ZORTraceKind::Warning;
    case ZORErrorTypeInformation:
      return ZORTraceKind::Information;
    default:
      return ZORTraceKind::Error;
  }
}

class SessionWithoutDisplay : public ZORIFunctionalUIServices {
 public:
  HRESULT ShowErrorPanel(const char* file, int line, ZORError* error) override {
    if (!error) return E_FAIL;
    return ShowTextPanel(file, line, error->GetNLSMessage(), error->GetInformationOnErrorType());
  }

  HRESULT ShowTextPanel(const char*, int, const ZORUnicodeString& text, ZORErrorType type) override {
    ZORTrace(TraceKind(type), text);
    return S_OK;
  }

  // Nothing is shown, so all is up to date.
  HRESULT SetShowMode(ZORBaseUnknown*, const ZORShowMode&) override { return S_OK; }
  HRESULT SendModifyLinkNotification(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendModifyComponentNotification(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendRemoveNotification(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT SendAppendNotification(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT UpdateDimensions(ZORBaseUnknown*, ZORBoolean) override { return S_OK; }
  HRESULT Update3DVisu(ZORBaseUnknown*) override { return S_OK; }
  HRESULT ConnectTo(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT DeconnectFromAllFathers(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RemoveExplicitConnectToIfNecessary(ZORBaseUnknown*) override { return S_OK; }
  HRESULT SetIcon(ZORBaseUnknown*, const ZORUnicodeString&) override { return S_OK; }
  HRESULT RedrawNode(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RedrawFuncBodyNode(ZORBaseUnknown*) override { return S_OK; }
  HRESULT RedrawAssociatedContributionsNode(ZORBaseUnknown*, ZORBoolean) override { return S_OK; }
  HRESULT RedrawNodeOfModifiedFeatures(ZORBaseUnknown*) override { return S_OK; }
  HRESULT AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature, const ZORMbiColor& colour) override {
    const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
    if (!bag || !body) return E_FAIL;
    bag->AddChild(ZORHandle<ZORRep>::Adopt(new ZORRep(body, colour)));
    return S_OK;
  }
  HRESULT UpdateCommand(ZORBaseUnknown*, ZORBaseUnknown*) override { return S_OK; }
  HRESULT UpdateCommand(ZORBaseUnknown*) override { return S_OK; }
  // An editor shows the part where it lies.
  HRESULT Get4x4Matrix(ZORFrmEditor*, ZOR4x4Matrix& matrix) override {
    matrix = {};
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIFunctionalUIServices(ZORIFunctionalUIServices*& services) {
  services = new SessionWithoutDisplay;
  return S_OK;
}
